import { URL } from 'node:url';
import { AppDefaultConfigFlags, App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { registerOverlays } from '@/base/navigation/overlays';
import type { ParkedTarget } from '@/base/store/singletons/run/links';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionPart } from '@/base/store/slices/session';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { settings } from '@/platform/settings';
import type { SenderOptions } from '@/server/network/requestRow';
import type { ApiError } from '@/server/network/send';
import { replaceStore } from '../../../testing/replaceStore';
import { DeepLink } from './deepLink';
import { DEEPLINK_FROM } from './origins';

const LINK_COUNT = 30_000;

/** The random numbers are the same in each run, so that a failure can be reproduced. */
let seed = 20_261;
function randomNumber(limit: number) {
  seed = (Math.imul(seed, 1_664_525) + 1_013_904_223) >>> 0;
  return Math.floor((seed / 2 ** 32) * limit);
}

const site = settings.websiteAE;
const { host } = new URL(site);
const linkStarts = [
  '',
  'pellio://',
  'PELLIO://',
  site,
  `http://${host}/`,
  // These belong to others, although they contain our host.
  `http://${host}.evil.example/`,
  `http://${host}0/`,
  `http://${host}@evil.example/`,
  `http://${host}\\.evil.example/`,
  `http://${host}\t.evil.example/`,
  `http://evil.example\\@${host}/`,
  `http://evil.example/${site}`,
  'https://evil.example/?x=pellio://',
  'http://lосalhost:8080/',
  // These are no web pages.
  'javascript:alert(1)//',
  'intent://x#Intent;end',
  'file:///etc/',
  '//',
];
const knownWords = `online-pharmacy doctor-consultation carevia core health-profile verify?code= wellness_roadmap p c brand d
  s f lp html/lp rx landing myorders freeconsult?itemids= login packages/details packages?category= insurance search
  appointments/detail appointments/list?screen=HOME records records?screen=lab&lnk= searchresult?brand= list?type
  searchresult?text= reset-password clinic-list?facilityType= breathingExercise?exerciseId= home-delivery mycart 12?`;
const brokenWords = `% %E0%A4%A %00 %2e%2e%2f .. \\ رقم 😀 __proto__ constructor toString hasOwnProperty x.pdf notify_src=%
  ?referral= # ? & = &url=http://evil.example/ &openInAppBrowser=1 &openInBrowser=1 &__proto__=1 &extension=1 &lp=
  &identifier=MY_ORDERS &navigationParams=1`;
const words = [
  ...`${knownWords} ${brokenWords}`.split(/\s+/),
  // Half characters, marks that reverse the text direction, and very long texts.
  '\uD800',
  '\uDFFF\uD800',
  '\u0301',
  '\u202E',
  '\n',
  ...['?a&', '/', '%25', 'a'].map(text => text.repeat(900)),
  'a'.repeat(9000),
];
const separators = ['/', '/', '/', '?', '&', '=', ''];
const pickRandom = (list: readonly string[]) => list[randomNumber(list.length)]!;
const createHostileLink = () =>
  pickRandom(linkStarts) +
  Array.from({ length: 1 + randomNumber(6) }, () => pickRandom(words) + pickRandom(separators)).join('');

/** The scheme and host as a browser reads them; "" if the browser would refuse the URL. */
function getOrigin(address: string) {
  try {
    return new URL(address).origin;
  } catch {
    return '';
  }
}
const isOwnPage = (address: string) => getOrigin(address) === `http://${host}`;

/** Returns a fault if a page is shown as ours, although a browser would load it from another site. */
function getFault({ routeName, params = {} }: ParkedTarget) {
  const { uri = '', resource = '', title, url = '' } = params as Partial<Record<string, string>>;
  if (routeName === 'Webview') return isOwnPage(uri) ? '' : 'as ours';
  if (routeName === 'PdfViewer') return isOwnPage(resource) === (title === 'Pellio') ? '' : 'as ours';
  if (routeName === 'HtmlLandingPage') return isOwnPage(url) ? '' : 'as ours';
  return '';
}

test('the app handles every hostile link, and never shows another site as ours', async () => {
  const state = {
    userReducer: { loggedInUser: { ...emptyLoggedInUser, userId: 'u1' } },
    app: { AppReducer: { userData: sessionPart.initial } },
  };
  // Every request fails.
  const dispatch = <Action extends { type: string; data?: SenderOptions }>(action: Action) => {
    action.data?.onFailure?.({ errorCode: 'NETWORK_ERR', data: {} } as ApiError);
    return action;
  };
  replaceStore(state, dispatch);
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  const manager = UserManager.getInstance();
  const reportMessage = jest.spyOn(crashReports, 'message');
  let finishedLinks = 0;
  let isLoaderShown = false;
  deviceEvents.on('initialDeeplinkProcessed', isDone => isDone && !isLoaderShown && finishedLinks++);
  registerOverlays({ setDeeplinkLoader: isShown => void (isLoaderShown = isShown) });

  const faults: string[] = [];
  const openedScreens = new Set<string>();
  for (let count = 0; count < LINK_COUNT; count++) {
    const link = createHostileLink();
    isLoaderShown = true;
    manager.setIfNavigationFromDeeplink(null);
    await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link });
    const target = manager.getNavigationObjectFromDeeplink();
    if (!target) continue;
    openedScreens.add(target.routeName);
    const fault = getFault(target);
    if (fault) faults.push(`${fault}: ${link} -> ${JSON.stringify(target)}`);
  }
  expect(faults.slice(0, 5)).toEqual([]);
  expect(finishedLinks).toBe(LINK_COUNT);
  expect(reportMessage.mock.calls.slice(0, 5)).toEqual([]);
  expect([...openedScreens]).toEqual(
    expect.arrayContaining(['TabBar', 'Webview', 'PdfViewer', 'HtmlLandingPage']),
  );
});
