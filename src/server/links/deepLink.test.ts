import { waitFor } from '@testing-library/react-native';
import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import type { Appointment } from 'fhir/r4';
import { signIn, startApplication } from '../../../testing/application';
import { openNow, openRoutes } from '../../../testing/routes';
import { logoutProcess } from '@/server/session/logout';
import { navigationRef } from '@/base/navigation/ref';
import { fillOverlays } from '@/base/navigation/overlays';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { attribution } from '@/platform/analytics/attribution';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { settings } from '@/platform/settings';
import { DeepLink } from './deepLink';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import type { DeepLinkRequest } from './request';

const mockPosition = jest.fn();
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => ({ type: 'opened' })) }));
jest.mock('@/platform/position', () => ({ latestPosition: () => mockPosition() }));

const KHALID = '501000007';
const manager = UserManager.getInstance();
const outcome = jest.fn();

let application: Awaited<ReturnType<typeof startApplication>>;

async function follow(
  link: string,
  request: DeepLinkRequest = {},
  origin: LinkOrigin = DEEPLINK_FROM.NORMAL,
) {
  outcome.mockClear();
  await DeepLink.getInstance().handleDeeplinks(origin, { link, ...request });
  // However a link ends, the busy indicator goes and whoever waits for it hears of it.
  expect(outcome.mock.calls.slice(-2)).toEqual([['done'], [true]]);
}

/** Where the person is now. */
const place = () => {
  const { name, params } = navigationRef.getCurrentRoute()!;
  return [name, params];
};
const opened = (screen: string, params: object) => [screen, expect.objectContaining(params)];
const nowhere = ['Start', undefined];
const inTab = (tab: string, screen: string, params: object = {}) => [
  'TabBar',
  { screen: tab, params: expect.objectContaining({ screen, params: expect.objectContaining(params) }) },
];

/** Signs somebody in and leads them back to the start. */
async function beSignedIn() {
  await signIn(KHALID);
  navigationRef.reset({ index: 0, routes: [{ name: 'Start' }] });
}

beforeAll(async () => {
  application = await startApplication();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  fillOverlays({ setDeeplinkLoader: isShown => outcome(isShown ? 'loading' : 'done') });
  deviceEvents.on('initialDeeplinkProcessed', isProcessed => outcome(isProcessed));
});

beforeEach(async () => {
  const screens = [
    'LoginSSO',
    'DoctorListing',
    'Webview',
    'PdfViewer',
    'MyOrders',
    'ProductDetails',
    'MyAppointmentsDetails',
    'MyPackageDetails',
    'PackageAppointmentDetails',
    'HealthProfileLandingPage',
  ];
  await openRoutes('Start', 'TabBar', ...screens, 'ReportsView', 'PrescriptionDetails', 'ProfileDetails');
  await logoutProcess();
  application.gateway.reset();
  application.sent.length = 0;
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress({}));
  manager.resetInstance();
  manager.setSplashProcessed(true);
  mockPosition.mockReset().mockResolvedValue({ latitude: 25.08, longitude: 55.14 });
});
afterEach(() => jest.restoreAllMocks());

const site = settings.websiteAE;

test.each([
  ['pellio://online-pharmacy/mycart', ['TabBar', { screen: 'Cart', params: undefined }]],
  [
    `${site}en/online-pharmacy/myorders/7?x=1&isRxOrder=true`,
    inTab('Home', 'MyOrderDetails', { order_id: '7', isRxOrder: 'true' }),
  ],
  [
    'pellio://core/mypackage?bookingId=PB1&userId=2&isEdit=1',
    opened('MyPackageDetails', { bookingId: 'PB1', userId: '2' }),
  ],
  ['pellio://carevia/appointments/detail/7?x=1', opened('PackageAppointmentDetails', { id: '7' })],
  ['pellio://doctor-consultation/s/heart-care', opened('DoctorListing', { title: 'Heart Care' })],
  ['pellio://online-pharmacy/p/7?constructor=1', opened('ProductDetails', { item: { sku: '7' } })],
  [`${site}report.PDF?x=1`, opened('PdfViewer', { title: 'Pellio', resource: `${site}report.PDF?x=1` })],
  ['https://other.example/a.pdf', opened('PdfViewer', { title: 'other.example' })],
  [`${site}terms?openInAppBrowser=false`, opened('Webview', { uri: `${site}terms?openInAppBrowser=false` })],
  ['pellio://terms?openInAppBrowser=1', nowhere],
  ['fb12://authorize', nowhere],
  ['', nowhere],
  ['pellio://core/skinAi', nowhere],
  ['pellio://core/reset-password?tokenId=t&email_id=a', nowhere],
])('somebody signed in opens "%s"', async (link, expected) => {
  await beSignedIn();
  await follow(link);
  expect(place()).toEqual(expected);
});

test('the health profile hears where its link was pressed', async () => {
  await beSignedIn();
  const pressed = { pageRef: 'home', isFromFeed: true };
  await follow('pellio://health-profile/details?glucose', pressed);
  expect(place()).toEqual(opened('HealthProfileLandingPage', pressed));
});

test('a page for the system’s browser opens there, and only web pages do', async () => {
  const browser = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No browser'));
  await follow('https://other.example/?openInBrowser=1', { desktoplink: 'https://other.example/desktop' });
  await follow('https://other.example/?openInBrowser=1', { desktoplink: 'file:///etc/hosts' });
  expect(browser.mock.calls).toEqual([['https://other.example/desktop']]);
});

test('somebody else’s page opens in a tab of the browser, be it behind a short link or not', async () => {
  const tab = jest.mocked(openBrowserAsync).mockRejectedValueOnce(new Error('No browser'));
  const browser = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await follow('https://other.example/online-pharmacy/p/1');
  jest.replaceProperty(settings, 'shortLinks', 'https://go.pellio.example/');
  jest.spyOn(attribution, 'resolveDeepLink').mockResolvedValueOnce('https://other.example/2');
  await follow('https://go.pellio.example/a1?openInAppBrowser=1');
  expect(tab.mock.calls.map(([address]) => address)).toEqual([
    'https://other.example/online-pharmacy/p/1',
    'https://other.example/2',
  ]);
  // Where the browser has no tabs for others.
  expect(browser).toHaveBeenLastCalledWith('https://other.example/online-pharmacy/p/1');
  expect(place()).toEqual(nowhere);
});

test('a short link leads where the attribution service says, or home when that says nothing', async () => {
  await beSignedIn();
  jest.replaceProperty(settings, 'shortLinks', 'https://go.pellio.example/');
  const resolve = jest.spyOn(attribution, 'resolveDeepLink');
  resolve.mockResolvedValueOnce('pellio://online-pharmacy/p/9?x=1');
  await follow('https://go.pellio.example/a1');
  expect(place()).toEqual(opened('ProductDetails', { item: { sku: '9' } }));
  resolve.mockReturnValueOnce(new Promise(() => {}));
  await Promise.all([follow('https://go.pellio.example/a2'), jest.advanceTimersByTimeAsync(6000)]);
  expect(place()).toEqual(['TabBar', { screen: 'Home', params: { screen: 'home', pop: true } }]);
});

describe('a guest', () => {
  const zone = () => manager.getUserZone()?.data;

  test('signs in for what only an account has, and gets there afterwards', async () => {
    await follow('pellio://core/myProfile?identifier=VELMO_HOME');
    expect(place()).toEqual(['LoginSSO', { isFromDeeplink: true }]);
    await signIn(KHALID);
    await waitFor(() => expect(openNow()).toEqual(['Start', 'ProfileDetails']));
  });

  test('sees the lab report whose key was sent to them, but no other record', async () => {
    await follow('pellio://doctor-consultation/records?screen=lab&lnk=K1');
    expect(place()).toEqual(opened('ReportsView', { data: 'Lab Results', key: 'K1' }));
    await follow('pellio://doctor-consultation/records/E1');
    expect(place()).toEqual(['LoginSSO', { isFromDeeplink: true }]);
  });

  test('gets a token and the zone of the place where the phone is', async () => {
    await follow('pellio://online-pharmacy/p/1');
    expect(place()).toEqual(opened('ProductDetails', { item: { sku: '1' } }));
    expect([zone(), store.getState().userReducer.epharmacyUserAddress]).toEqual([['DXB'], {}]);
  });

  test.each([
    ['doesn’t know its place', () => mockPosition.mockResolvedValue(undefined)],
    ['never answers', () => mockPosition.mockReturnValue(new Promise(() => {}))],
  ])('whose phone %s is taken to be at the default address', async (_, hide) => {
    hide();
    await Promise.all([follow('pellio://online-pharmacy/p/1'), jest.advanceTimersByTimeAsync(2500)]);
    expect(zone()).toEqual(['DXB']);
    expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({ cityName: 'Dubai' });
    expect(store.getState().app.AppReducer.userData.userLocation).toEqual({
      lat: '25.1972',
      long: '55.2744',
    });
  });

  test('goes nowhere while no zone can be had, except to a new password', async () => {
    application.gateway.troubles.push({ path: 'zone-service', mode: 'fail', status: 500, times: 9, ms: 0 });
    await follow('pellio://online-pharmacy/p/1');
    expect(place()).toEqual(nowhere);
    await follow('pellio://core/reset-password?tokenId=t&email_id=a%40b.example');
    expect(place()).toEqual([
      'LoginSSO',
      {
        screen: 'CreateNewPassword',
        params: {
          tokenId: 't',
          screenType: 'ResetPassword',
          email: 'a@b.example',
          initiation_source: 'email_link',
        },
      },
    ]);
  });
});

describe('a link that waits for a record', () => {
  const appointment = (patient: string, end: string) =>
    ({
      participant: [
        {
          actor: {
            type: 'Patient',
            reference: patient,
            extension: [{ url: 'nameInitials', valueString: 'KA' }],
          },
        },
        { actor: { type: 'Practitioner', display: 'Dr Sara' } },
      ],
      end,
      extension: [{ url: 'appointmentMode', valueString: 'Online' }],
    }) as unknown as Appointment;

  /** What the server says to addresses that hold this text. */
  function answer(path: string, body: object, status = 200) {
    const { fetch } = globalThis;
    const asked: string[] = [];
    globalThis.fetch = async (address, init) => {
      if (!String(address).includes(path)) return fetch(address, init);
      asked.push(String(address).split(path)[1]!);
      return Response.json(body, { status });
    };
    restore = () => (globalThis.fetch = fetch);
    return asked;
  }
  let restore = () => {};
  afterEach(() => restore());

  test('opens an appointment of the family, and nobody else’s', async () => {
    await beSignedIn();
    const { resource } = store.getState().userReducer.loggedInUser.userProfileList.at(-1)!;
    const asked = answer('Appointment/', appointment(resource.id!, '2020-01-01T10:00:00Z'));
    await follow('pellio://doctor-consultation/appointments/detail/ab 1');
    const expected = {
      id: 'Ab 1',
      selectedAppoinmentType: 'PAST',
      serviceType: 'Online',
      nameInitials: 'KA',
    };
    expect(place()).toEqual(opened('MyAppointmentsDetails', expected));
    expect(asked).toEqual(['Ab%201']);

    restore();
    await openRoutes('Start', 'MyAppointmentsDetails');
    answer('Appointment/', appointment('somebody', '2020-01-01T10:00:00Z'));
    await follow('pellio://doctor-consultation/appointments/detail/2');
    expect(place()).toEqual(nowhere);
  });

  test.each(['..', '..%2F..%2Faccounts', 'a%5Cb'])('asks the server for no record named %s', async id => {
    await beSignedIn();
    const asked = answer('Appointment/', {});
    await follow(`pellio://doctor-consultation/x?y=/appointments/detail/&appointmentId=${id}`);
    expect([asked, place()]).toEqual([[], nowhere]);
  });

  test.each([
    ['LAB', 'ReportsView', 'Lab Results'],
    ['constructor', 'PrescriptionDetails', 'Prescription Details'],
  ])('opens a record of the kind %s in its viewer', async (code, screen, data) => {
    await beSignedIn();
    const visit = { resourceType: 'Encounter', type: [{ coding: [{ code }] }] };
    answer('record-details', { entry: [{ resource: { resourceType: 'Patient' } }, { resource: visit }] });
    await follow('pellio://doctor-consultation/records/E1');
    expect(place()).toEqual(opened(screen, { data, encounterId: 'E1' }));
  });

  test.each([
    ['inside the application stays there', DEEPLINK_FROM.NORMAL, 200, 'Webview'],
    ['inside the application hears of no failure', DEEPLINK_FROM.NORMAL, 403, 'Webview'],
    ['outside is led to what it says', DEEPLINK_FROM.NOTIFICATION, 200, 'PrescriptionDetails'],
  ])('whoever has gone elsewhere after a press %s', async (_, origin, status, screen) => {
    await beSignedIn();
    store.dispatch(closeDialog());
    answer('record-details', { message: 'Not yours' }, status);
    const { fetch } = globalThis;
    globalThis.fetch = (address, init) => {
      if (String(address).includes('record-details')) navigationRef.navigate('Webview', { uri: '' });
      return fetch(address, init);
    };
    await follow('pellio://doctor-consultation/records/E1', {}, origin);
    expect(navigationRef.getCurrentRoute()?.name).toBe(screen);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBeUndefined();
  });

  test('ends when the server refuses, and says why', async () => {
    await beSignedIn();
    answer('record-details', { message: 'This record isn’t yours.' }, 403);
    await follow('pellio://doctor-consultation/records/E1');
    expect(place()).toEqual(nowhere);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('This record isn’t yours.');
  });
});

test('until the splash has handed over, the last target waits for it; after a sign-in it takes every place', async () => {
  await beSignedIn();
  manager.setSplashProcessed(false);
  await follow('pellio://core/myProfile');
  await follow('pellio://online-pharmacy/myorders');
  expect([place(), manager.getNavigationObjectFromDeeplink()?.routeName]).toEqual([nowhere, 'MyOrders']);
  await follow('pellio://core/myProfile', { withInitialAppURL: true }, DEEPLINK_FROM.AFTER_LOGIN);
  expect(openNow()).toEqual(['ProfileDetails']);
});

test.each([
  ['ios', { custom: '{"deepLinkUrl":"a"}' }, 'a'],
  ['ios', { custom: '{' }, ''],
  ['android', { body: '{"deepLinkUrl":"b"}', data: { source: 'Insider', custom: 'c' } }, 'b'],
  ['android', { data: { source: 'Insider', ins_dl_json: '{"body":{"deepLinkUrl":"d"}}' } }, 'd'],
  ['android', { data: { source: 'Insider', ins_dl_external: 'e', ins_dl_json: '{}' } }, 'e'],
  ['android', { data: { source: 'other', custom: 'f' } }, ''],
  ['android', {}, ''],
] as const)('on %s the push message %j leads to "%s"', async (platform, payload, link) => {
  jest.replaceProperty(device, 'platform', platform);
  expect(DeepLink.getInstance().deepLinkFromNotification(payload)).toBe(link);
});
