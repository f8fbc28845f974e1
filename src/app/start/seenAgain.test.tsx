/*
 * Opens a page, changes what the server holds about it and checks that the page tells the new
 * state when somebody comes back. `ways` and `pages` are combined freely, so an entry added to one
 * is tried with all entries of the other. Both use the one application started for the file, which
 * is why the session and the gateway are renewed before each case.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { changeResponses } from '../../../testing/changeResponses';
import { signIn, startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';
import { navigationRef } from '@/base/navigation/ref';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const follow = (link: string) =>
  act(async () =>
    DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link: `pellio://${link}` }),
  );
/**
 * Plays the part of the operating system by calling the callbacks that were handed to the mocked
 * `AppState`. The event name is ignored, so listeners for other events are told as well.
 */
const systemSays = (state: string) =>
  act(async () =>
    jest.mocked(AppState.addEventListener).mock.calls.forEach(([, told]) => told(state as never)),
  );

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  chooseMarket();
});
beforeEach(async () => {
  await logoutProcess();
  // Undoes the changes to appointments. Otherwise the visit would already stand on Sunday when the
  // next case looks for Saturday.
  application.gateway.reset();
  await startRun();
  await advanceClock(3000);
  await signIn('501000007');
  await advanceClock(1000);
});

/** How somebody comes back to the page that stands open. `link` leads there. */
const ways: Record<string, (link: string) => Promise<unknown>> = {
  async 'from another page'() {
    await act(async () => navigationRef.navigate('ContactUs'));
    await advanceClock(500);
    await act(async () => navigationRef.goBack());
  },
  async 'from another application'() {
    await systemSays('background');
    await systemSays('active');
  },
  'by the message about it': follow,
};

interface Page {
  link: string;
  /**
   * Has to disappear with the change: the last check fails if any text still matches it.
   */
  says: RegExp;
  /** What becomes of it meanwhile, and what the page says then. */
  change: () => unknown;
  saysNow: RegExp;
}

const pages: Record<string, Page> = {
  'a corrected dose': {
    link: 'doctor-consultation/appointments/detail/400001',
    says: /^Paracetamol 500 mg/,
    // Replaces the dose throughout the response by way of its JSON text, so it doesn't matter in
    // which field it stands.
    change: () =>
      changeResponses('prescription', body =>
        JSON.parse(JSON.stringify(body).replaceAll('500 mg', '250 mg')),
      ),
    saysNow: /^Paracetamol 250 mg/,
  },
  'a visit that was moved': {
    link: 'doctor-consultation/appointments/detail/400002',
    says: /^Saturday, 17 January/,
    change: () =>
      Object.assign(application.gateway.state.appointments['400002']!, {
        start: '2026-01-18T09:00:00+04:00',
      }),
    saysNow: /^Sunday, 18 January/,
  },
  'an order that has arrived': {
    link: 'online-pharmacy/myorders/700100',
    says: /^On its way/,
    // Step 2, set at the start of each case, reads 'On its way', and step 4 reads 'Delivered'.
    change: () => (application.gateway.state.orderSteps['700100'] = 4),
    saysNow: /^Delivered/,
  },
};

test.each(Object.keys(ways).flatMap(way => Object.keys(pages).map(page => [way, page] as const)))(
  'somebody comes back %s, and reads of %s',
  async (way, name) => {
    const { fetch } = globalThis;
    application.gateway.state.orderSteps['700100'] = 2;
    const { link, says, change, saysNow } = pages[name]!;
    await follow(link);
    // The old text must be on the screen before the change, or the page might have loaded the new
    // data at its first opening and prove nothing.
    await waitFor(() => expect(screen.getAllByText(says).length).toBeGreaterThan(0), { timeout: 5000 });
    const page = currentRouteName();
    change();
    await ways[way]!(link);
    await waitFor(() => expect(screen.getAllByText(saysNow).length).toBeGreaterThan(0), { timeout: 5000 });
    // Coming back must end on the same route, and no old text may remain beside the new.
    expect([currentRouteName(), screen.queryByText(says)]).toEqual([page, null]);
    globalThis.fetch = fetch;
  },
);
