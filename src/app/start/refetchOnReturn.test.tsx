/*
 * Checks that an open page shows changed server data once the user returns to it, for each pair of
 * a way to return and a page. A case opens the page by a link, waits for the old text, changes the
 * data, returns and waits for the new text. The cases share one application, so the setup before
 * each one logs out, resets the gateway and signs in again.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../testing/application';
import { changeResponses } from '../../../testing/changeResponses';
import { advanceClock } from '../../../testing/clock';
import { chooseMarket, currentRouteName, startRun } from '../../../testing/startRun';

jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
);

const openLink = (link: string) =>
  act(async () =>
    DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link: `pellio://${link}` }),
  );
/**
 * Calls the listeners recorded by the mocked `addEventListener`, whatever event they were
 * registered for. The mock's list of calls also keeps listeners that were removed since.
 */
const changeAppState = (state: string) =>
  act(async () =>
    jest.mocked(AppState.addEventListener).mock.calls.forEach(([, onChange]) => onChange(state as never)),
  );

let application: Awaited<ReturnType<typeof startApplication>>;
beforeAll(async () => {
  application = await startApplication();
  chooseMarket();
});
beforeEach(async () => {
  await logoutProcess();
  // Three cases move the same visit and each expects the old time first, so the change made by one
  // must not reach the next.
  application.gateway.reset();
  await startRun();
  await advanceClock(3000);
  await signIn('501000007');
  await advanceClock(1000);
});

/** How a user returns to the page that is open already. `link` leads to it. */
const waysToReturn: Record<string, (link: string) => Promise<unknown>> = {
  async 'from another page'() {
    await act(async () => navigationRef.navigate('ContactUs'));
    await advanceClock(500);
    await act(async () => navigationRef.goBack());
  },
  async 'from another app'() {
    await changeAppState('background');
    await changeAppState('active');
  },
  'through a push message': openLink,
};

interface Page {
  link: string;
  /**
   * Must no longer match anything after the change, because the test ends by requiring that this
   * text is gone.
   */
  textBefore: RegExp;
  /** Changes the data on the server. */
  change: () => unknown;
  textAfter: RegExp;
}

const pages: Record<string, Page> = {
  'a corrected dose': {
    link: 'doctor-consultation/appointments/detail/400001',
    textBefore: /^Paracetamol 500 mg/,
    change: () =>
      changeResponses('prescription', body =>
        JSON.parse(JSON.stringify(body).replaceAll('500 mg', '250 mg')),
      ),
    textAfter: /^Paracetamol 250 mg/,
  },
  'the new time of a visit': {
    link: 'doctor-consultation/appointments/detail/400002',
    textBefore: /^Saturday, 17 January/,
    // Nine o'clock at +04:00 on 18 January 2026 falls on a Sunday, hence the step from Saturday to
    // Sunday in the texts.
    change: () =>
      Object.assign(application.gateway.state.appointments['400002']!, {
        start: '2026-01-18T09:00:00+04:00',
      }),
    textAfter: /^Sunday, 18 January/,
  },
  'the new state of an order': {
    link: 'online-pharmacy/myorders/700100',
    textBefore: /^On its way/,
    change: () => (application.gateway.state.orderSteps['700100'] = 4),
    textAfter: /^Delivered/,
  },
};

// Three ways and three pages give nine cases, each named after its pair.
test.each(Object.keys(waysToReturn).flatMap(way => Object.keys(pages).map(page => [way, page] as const)))(
  'a user who returns %s sees %s',
  async (way, name) => {
    const { fetch } = globalThis;
    application.gateway.state.orderSteps['700100'] = 2;
    const { link, textBefore, change, textAfter } = pages[name]!;
    await openLink(link);
    await waitFor(() => expect(screen.getAllByText(textBefore).length).toBeGreaterThan(0), { timeout: 5000 });
    const page = currentRouteName();
    change();
    await waysToReturn[way]!(link);
    await waitFor(() => expect(screen.getAllByText(textAfter).length).toBeGreaterThan(0), { timeout: 5000 });
    // The new text alone could also stand beside the old one or on a different route, so both are
    // ruled out here.
    expect([currentRouteName(), screen.queryByText(textBefore)]).toEqual([page, null]);
    globalThis.fetch = fetch;
  },
);
