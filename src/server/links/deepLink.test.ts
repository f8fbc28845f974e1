import { waitFor } from '@testing-library/react-native';
import { openBrowserAsync } from 'expo-web-browser';
import type { Appointment } from 'fhir/r4';
import { Linking } from 'react-native';
import { App_Common_Configs, AppDefaultConfigFlags } from '@/base/helpers/flagsAppCommon';
import { registerOverlays } from '@/base/navigation/overlays';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { closeDialog } from '@/base/store/slices/commonUI';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { attribution } from '@/platform/analytics/attribution';
import { device } from '@/platform/device';
import { deviceEvents } from '@/platform/events';
import { settings } from '@/platform/settings';
import { logoutProcess } from '@/server/session/logout';
import { signIn, startApplication } from '../../../testing/application';
import { openRouteNames, openRoutes } from '../../../testing/routes';
import { DeepLink } from './deepLink';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import type { DeepLinkRequest } from './request';

const mockPosition = jest.fn();
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => ({ type: 'opened' })) }));
jest.mock('@/platform/position', () => ({ latestPosition: () => mockPosition() }));

const KHALID = '501000007';
const manager = UserManager.getInstance();
const onOutcome = jest.fn();

let application: Awaited<ReturnType<typeof startApplication>>;

async function openLink(
  link: string,
  request: DeepLinkRequest = {},
  origin: LinkOrigin = DEEPLINK_FROM.NORMAL,
) {
  onOutcome.mockClear();
  await DeepLink.getInstance().handleDeeplinks(origin, { link, ...request });
  // In any case the loader disappears, and the listeners are told that the link is done.
  expect(onOutcome.mock.calls.slice(-2)).toEqual([['done'], [true]]);
}

/** The name and the parameters of the current screen. */
const getCurrentScreen = () => {
  const { name, params } = navigationRef.getCurrentRoute()!;
  return [name, params];
};
const screenWith = (screen: string, params: object) => [screen, expect.objectContaining(params)];
const startScreen = ['Start', undefined];
const tabWith = (tab: string, screen: string, params: object = {}) => [
  'TabBar',
  { screen: tab, params: expect.objectContaining({ screen, params: expect.objectContaining(params) }) },
];

/** Signs a user in and returns to the start screen. */
async function signInAndReturn() {
  await signIn(KHALID);
  navigationRef.reset({ index: 0, routes: [{ name: 'Start' }] });
}

beforeAll(async () => {
  application = await startApplication();
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  registerOverlays({ setDeeplinkLoader: isShown => onOutcome(isShown ? 'loading' : 'done') });
  deviceEvents.on('initialDeeplinkProcessed', isProcessed => onOutcome(isProcessed));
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
    tabWith('Home', 'MyOrderDetails', { order_id: '7', isRxOrder: 'true' }),
  ],
  [
    'pellio://core/mypackage?bookingId=PB1&userId=2&isEdit=1',
    screenWith('MyPackageDetails', { bookingId: 'PB1', userId: '2' }),
  ],
  ['pellio://carevia/appointments/detail/7?x=1', screenWith('PackageAppointmentDetails', { id: '7' })],
  ['pellio://doctor-consultation/s/heart-care', screenWith('DoctorListing', { title: 'Heart Care' })],
  ['pellio://online-pharmacy/p/7?constructor=1', screenWith('ProductDetails', { item: { sku: '7' } })],
  [`${site}report.PDF?x=1`, screenWith('PdfViewer', { title: 'Pellio', resource: `${site}report.PDF?x=1` })],
  ['https://other.example/a.pdf', screenWith('PdfViewer', { title: 'other.example' })],
  [
    `${site}terms?openInAppBrowser=false`,
    screenWith('Webview', { uri: `${site}terms?openInAppBrowser=false` }),
  ],
  ['pellio://terms?openInAppBrowser=1', startScreen],
  ['fb12://authorize', startScreen],
  ['pellio://provider-sign-in/success?code=theirs', startScreen],
  ['', startScreen],
  ['pellio://core/skinAi', startScreen],
  ['pellio://core/reset-password?tokenId=t&email_id=a', startScreen],
])('a signed-in user opens "%s"', async (link, expected) => {
  await signInAndReturn();
  await openLink(link);
  expect(getCurrentScreen()).toEqual(expected);
});

test('the health profile is told where its link was pressed', async () => {
  await signInAndReturn();
  const origin = { pageRef: 'home', isFromFeed: true };
  await openLink('pellio://health-profile/details?glucose', origin);
  expect(getCurrentScreen()).toEqual(screenWith('HealthProfileLandingPage', origin));
});

test('a link for the system’s browser opens there, but only if it is a web page', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No browser'));
  await openLink('https://other.example/?openInBrowser=1', { desktoplink: 'https://other.example/desktop' });
  await openLink('https://other.example/?openInBrowser=1', { desktoplink: 'file:///etc/hosts' });
  expect(openURL.mock.calls).toEqual([['https://other.example/desktop']]);
});

test('a page of another site opens in a browser tab, with or without a short link', async () => {
  const openBrowserTab = jest.mocked(openBrowserAsync).mockRejectedValueOnce(new Error('No browser'));
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await openLink('https://other.example/online-pharmacy/p/1');
  jest.replaceProperty(settings, 'shortLinks', 'https://go.pellio.example/');
  jest.spyOn(attribution, 'resolveDeepLink').mockResolvedValueOnce('https://other.example/2');
  await openLink('https://go.pellio.example/a1?openInAppBrowser=1');
  expect(openBrowserTab.mock.calls.map(([address]) => address)).toEqual([
    'https://other.example/online-pharmacy/p/1',
    'https://other.example/2',
  ]);
  // This is the fallback for browsers without such tabs.
  expect(openURL).toHaveBeenLastCalledWith('https://other.example/online-pharmacy/p/1');
  expect(getCurrentScreen()).toEqual(startScreen);
});

test.each([
  ['Hello%20Pellio, I need\na refill ', 'Hello%20Pellio,%20I%20need%0Aa%20refill'],
  ['20% خصم', '20%25%20%D8%AE%D8%B5%D9%85'],
])('a link to WhatsApp opens with its message, which may not be encoded: %j', async (text, encoded) => {
  await openLink(`https://wa.me/97143500100?text=${text}`);
  expect(openBrowserAsync).toHaveBeenLastCalledWith(`https://wa.me/97143500100?text=${encoded}`);
});

test('a short link opens the target that the attribution service returns, or else the screen of its own path', async () => {
  await signInAndReturn();
  jest.replaceProperty(settings, 'shortLinks', 'https://go.pellio.example/');
  const resolveDeepLink = jest.spyOn(attribution, 'resolveDeepLink');
  resolveDeepLink.mockResolvedValueOnce('pellio://online-pharmacy/p/9?x=1');
  await openLink('https://go.pellio.example/a1');
  expect(getCurrentScreen()).toEqual(screenWith('ProductDetails', { item: { sku: '9' } }));
  // Phones add "http://" to the links of text messages.
  resolveDeepLink.mockResolvedValueOnce('');
  await openLink('http://go.pellio.example/online-pharmacy/p/7');
  expect(getCurrentScreen()).toEqual(screenWith('ProductDetails', { item: { sku: '7' } }));
  resolveDeepLink.mockReturnValueOnce(new Promise(() => {}));
  await Promise.all([openLink('https://go.pellio.example/a2'), jest.advanceTimersByTimeAsync(6000)]);
  expect(getCurrentScreen()).toEqual(['TabBar', { screen: 'Home', params: { screen: 'home', pop: true } }]);
});

describe('a guest', () => {
  const getZone = () => manager.getUserZone()?.data;

  test('has to sign in for a screen that needs an account, and then gets there', async () => {
    await openLink('pellio://core/myProfile?identifier=VELMO_HOME');
    expect(getCurrentScreen()).toEqual(['LoginSSO', { isFromDeeplink: true }]);
    await signIn(KHALID);
    await waitFor(() => expect(openRouteNames()).toEqual(['Start', 'ProfileDetails']));
  });

  test('can open the lab report whose key the link contains, but no other record', async () => {
    await openLink('pellio://doctor-consultation/records?screen=lab&lnk=K1');
    expect(getCurrentScreen()).toEqual(screenWith('ReportsView', { data: 'Lab Results', key: 'K1' }));
    await openLink('pellio://doctor-consultation/records/E1');
    expect(getCurrentScreen()).toEqual(['LoginSSO', { isFromDeeplink: true }]);
  });

  test('gets a token, and the delivery zone of the phone’s position', async () => {
    await openLink('pellio://online-pharmacy/p/1');
    expect(getCurrentScreen()).toEqual(screenWith('ProductDetails', { item: { sku: '1' } }));
    expect([getZone(), store.getState().userReducer.epharmacyUserAddress]).toEqual([['DXB'], {}]);
  });

  test.each([
    ['doesn’t know its position', () => mockPosition.mockResolvedValue(undefined)],
    ['never answers', () => mockPosition.mockReturnValue(new Promise(() => {}))],
  ])('whose phone %s gets the default address', async (_, hidePosition) => {
    hidePosition();
    await Promise.all([openLink('pellio://online-pharmacy/p/1'), jest.advanceTimersByTimeAsync(2500)]);
    expect(getZone()).toEqual(['DXB']);
    expect(store.getState().userReducer.epharmacyUserAddress).toMatchObject({ cityName: 'Dubai' });
    expect(store.getState().app.AppReducer.userData.userLocation).toEqual({
      lat: '25.1972',
      long: '55.2744',
    });
  });

  test('can’t open a screen without a delivery zone, except for the form for a new password', async () => {
    application.gateway.simulatedFailures.push({
      path: 'zone-service',
      mode: 'fail',
      status: 500,
      times: 9,
      ms: 0,
    });
    await openLink('pellio://online-pharmacy/p/1');
    expect(getCurrentScreen()).toEqual(startScreen);
    await openLink('pellio://core/reset-password?tokenId=t&email_id=a+c%40b.example');
    expect(getCurrentScreen()).toEqual([
      'LoginSSO',
      {
        screen: 'CreateNewPassword',
        params: {
          tokenId: 't',
          screenType: 'ResetPassword',
          email: 'a+c@b.example',
          initiation_source: 'email_link',
        },
      },
    ]);
  });
});

describe('a link whose screen needs a record', () => {
  const createAppointment = (patient: string, end: string) =>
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

  /** Answers requests whose URL contains this path, and returns the rest of these URLs. */
  function mockAnswer(path: string, body: object, status = 200) {
    const { fetch } = globalThis;
    const requestedIds: string[] = [];
    globalThis.fetch = async (address, init) => {
      if (!String(address).includes(path)) return fetch(address, init);
      requestedIds.push(String(address).split(path)[1]!);
      return Response.json(body, { status });
    };
    restoreFetch = () => (globalThis.fetch = fetch);
    return requestedIds;
  }
  let restoreFetch = () => {};
  afterEach(() => restoreFetch());

  test('opens the visit if it leads to the page of a video call, for a guest after signing in', async () => {
    const requestedIds = mockAnswer(
      'Appointment/',
      createAppointment('9715010000070', '2020-01-01T10:00:00Z'),
    );
    await openLink(`${site}doctor-consultation/appointments/AB12/waitingroom?isFromMobileApp=true`);
    expect(getCurrentScreen()).toEqual(['LoginSSO', { isFromDeeplink: true }]);
    await signIn(KHALID);
    await waitFor(() => expect(openRouteNames()).toEqual(['Start', 'MyAppointmentsDetails']));
    expect(requestedIds).toEqual(['AB12']);
  });

  test('opens an appointment of a family member, but no other one', async () => {
    await signInAndReturn();
    const { resource } = store.getState().userReducer.loggedInUser.userProfileList.at(-1)!;
    const requestedIds = mockAnswer('Appointment/', createAppointment(resource.id!, '2020-01-01T10:00:00Z'));
    await openLink('pellio://doctor-consultation/appointments/detail/ab 1');
    const expected = {
      id: 'Ab 1',
      selectedAppoinmentType: 'PAST',
      serviceType: 'Online',
      nameInitials: 'KA',
    };
    expect(getCurrentScreen()).toEqual(screenWith('MyAppointmentsDetails', expected));
    expect(requestedIds).toEqual(['Ab%201']);

    restoreFetch();
    await openRoutes('Start', 'MyAppointmentsDetails');
    mockAnswer('Appointment/', createAppointment('somebody', '2020-01-01T10:00:00Z'));
    await openLink('pellio://doctor-consultation/appointments/detail/2');
    expect(getCurrentScreen()).toEqual(startScreen);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/isn’t in your account/);
    store.dispatch(closeDialog());

    restoreFetch();
    mockAnswer('Appointment/', { message: 'Forbidden' }, 403);
    await openLink('pellio://doctor-consultation/appointments/detail/3');
    expect(store.getState().app.CommonUIReducer.dialogData.message).toMatch(/isn’t in your account/);
  });

  test.each(['..', '..%2F..%2Faccounts', 'a%5Cb'])('doesn’t request a record with the id %s', async id => {
    await signInAndReturn();
    const requestedIds = mockAnswer('Appointment/', {});
    await openLink(`pellio://doctor-consultation/x?y=/appointments/detail/&appointmentId=${id}`);
    expect([requestedIds, getCurrentScreen()]).toEqual([[], startScreen]);
  });

  test.each([
    ['LAB', 'ReportsView', 'Lab Results'],
    ['constructor', 'PrescriptionDetails', 'Prescription Details'],
  ])('opens a record with the code %s on its screen', async (code, screen, data) => {
    await signInAndReturn();
    const visit = { resourceType: 'Encounter', type: [{ coding: [{ code }] }] };
    mockAnswer('record-details', { entry: [{ resource: { resourceType: 'Patient' } }, { resource: visit }] });
    await openLink('pellio://doctor-consultation/records/E1');
    expect(getCurrentScreen()).toEqual(screenWith(screen, { data, encounterId: 'E1' }));
  });

  test.each([
    ['inside the app leaves them there', DEEPLINK_FROM.NORMAL, 200, 'Webview'],
    ['inside the app shows no error', DEEPLINK_FROM.NORMAL, 403, 'Webview'],
    ['outside the app opens its screen', DEEPLINK_FROM.NOTIFICATION, 200, 'PrescriptionDetails'],
  ])('if the user opens another screen meanwhile, a link %s', async (_, origin, status, screen) => {
    await signInAndReturn();
    store.dispatch(closeDialog());
    mockAnswer('record-details', { message: 'Not yours' }, status);
    const { fetch } = globalThis;
    globalThis.fetch = (address, init) => {
      if (String(address).includes('record-details')) navigationRef.navigate('Webview', { uri: '' });
      return fetch(address, init);
    };
    await openLink('pellio://doctor-consultation/records/E1', {}, origin);
    expect(navigationRef.getCurrentRoute()?.name).toBe(screen);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBeUndefined();
  });

  test('shows a message if the server refuses', async () => {
    await signInAndReturn();
    mockAnswer('record-details', { message: 'This record isn’t yours.' }, 403);
    await openLink('pellio://doctor-consultation/records/E1');
    expect(getCurrentScreen()).toEqual(startScreen);
    expect(store.getState().app.CommonUIReducer.dialogData.message).toBe('This record isn’t yours.');
  });
});

test('during the splash screen only the last link counts; after a sign-in the link’s screen replaces all others', async () => {
  await signInAndReturn();
  manager.setSplashProcessed(false);
  await openLink('pellio://core/myProfile');
  await openLink('pellio://online-pharmacy/myorders');
  expect([getCurrentScreen(), manager.getNavigationObjectFromDeeplink()?.routeName]).toEqual([
    startScreen,
    'MyOrders',
  ]);
  await openLink('pellio://core/myProfile', { withInitialAppURL: true }, DEEPLINK_FROM.AFTER_LOGIN);
  expect(openRouteNames()).toEqual(['ProfileDetails']);
});

test.each([
  ['ios', { custom: '{"deepLinkUrl":"a"}' }, 'a'],
  ['ios', { custom: '{' }, ''],
  ['android', { body: '{"deepLinkUrl":"b"}', data: { source: 'Insider', custom: 'c' } }, 'b'],
  ['android', { data: { source: 'Insider', ins_dl_json: '{"body":{"deepLinkUrl":"d"}}' } }, 'd'],
  ['android', { data: { source: 'Insider', ins_dl_external: 'e', ins_dl_json: '{}' } }, 'e'],
  ['android', { data: { source: 'other', custom: 'f' } }, ''],
  ['android', {}, ''],
] as const)('on %s the push message %j has the link "%s"', async (platform, payload, link) => {
  jest.replaceProperty(device, 'platform', platform);
  expect(DeepLink.getInstance().deepLinkFromNotification(payload)).toBe(link);
});
