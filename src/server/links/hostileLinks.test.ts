import { URL } from 'node:url';
import { fillOverlays } from '@/base/navigation/overlays';
import { replaceStore } from '../../../testing/held';
import type { Sender } from '@/server/network/requestRow';
import type { ApiError } from '@/server/network/send';
import type { ParkedTarget } from '@/base/store/singletons/run/links';
import { UserManager } from '@/base/store/singletons/userManager';
import { emptyLoggedInUser } from '@/base/store/slices/user';
import { sessionPart } from '@/base/store/slices/session';
import { AppDefaultConfigFlags, App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { crashReports } from '@/platform/crashReports';
import { deviceEvents } from '@/platform/events';
import { settings } from '@/platform/settings';
import { DeepLink } from './deepLink';
import { DEEPLINK_FROM } from './origins';

const LINKS = 30_000;

/** Always the same numbers, so that a failure comes back. */
let seed = 20_261;
function chance(below: number) {
  seed = (Math.imul(seed, 1_664_525) + 1_013_904_223) >>> 0;
  return Math.floor((seed / 2 ** 32) * below);
}

const site = settings.websiteAE;
const { host } = new URL(site);
const beginnings = [
  '',
  'pellio://',
  'PELLIO://',
  site,
  `http://${host}/`,
  // Somebody else's, though ours stands in them.
  `http://${host}.evil.example/`,
  `http://${host}0/`,
  `http://${host}@evil.example/`,
  `http://${host}\\.evil.example/`,
  `http://${host}\t.evil.example/`,
  `http://evil.example\\@${host}/`,
  `http://evil.example/${site}`,
  'https://evil.example/?x=pellio://',
  'http://lосalhost:8080/',
  // No web pages at all.
  'javascript:alert(1)//',
  'intent://x#Intent;end',
  'file:///etc/',
  '//',
];
const known = `online-pharmacy doctor-consultation carevia core health-profile verify?code= wellness_roadmap p c brand d
  s f lp html/lp rx landing myorders freeconsult?itemids= login packages/details packages?category= insurance search
  appointments/detail appointments/list?screen=HOME records records?screen=lab&lnk= searchresult?brand= list?type
  searchresult?text= reset-password clinic-list?facilityType= breathingExercise?exerciseId= home-delivery mycart 12?`;
const broken = `% %E0%A4%A %00 %2e%2e%2f .. \\ رقم 😀 __proto__ constructor toString hasOwnProperty x.pdf notify_src=%
  ?referral= # ? & = &url=http://evil.example/ &openInAppBrowser=1 &openInBrowser=1 &__proto__=1 &extension=1 &lp=
  &identifier=MY_ORDERS &navigationParams=1`;
const words = [
  ...`${known} ${broken}`.split(/\s+/),
  // Halves of characters, marks that turn the text round, and no end of everything.
  '\uD800',
  '\uDFFF\uD800',
  '\u0301',
  '\u202E',
  '\n',
  ...['?a&', '/', '%25', 'a'].map(text => text.repeat(900)),
  'a'.repeat(9000),
];
const joints = ['/', '/', '/', '?', '&', '=', ''];
const pick = (list: readonly string[]) => list[chance(list.length)]!;
const hostileLink = () =>
  pick(beginnings) + Array.from({ length: 1 + chance(6) }, () => pick(words) + pick(joints)).join('');

/** Scheme and host as a browser reads them; nothing where it would refuse the address. */
function originIn(address: string) {
  try {
    return new URL(address).origin;
  } catch {
    return '';
  }
}
const isOurs = (address: string) => originIn(address) === `http://${host}`;

/** What must never be opened, judged as a browser reads the address. */
function faultOf({ routeName, params = {} }: ParkedTarget) {
  const { uri = '', resource = '', title, url = '' } = params as Partial<Record<string, string>>;
  if (routeName === 'Webview') return isOurs(uri) ? '' : 'as ours';
  if (routeName === 'PdfViewer') return isOurs(resource) === (title === 'Pellio') ? '' : 'as ours';
  if (routeName === 'HtmlLandingPage') return isOurs(url) ? '' : 'as ours';
  return '';
}

test('hostile links end, and none shows another site as ours', async () => {
  const state = {
    userReducer: { loggedInUser: { ...emptyLoggedInUser, userId: 'u1' } },
    app: { AppReducer: { userData: sessionPart.initial } },
  };
  // Every request fails.
  const dispatch = <Sent extends { type: string; data?: Sender }>(action: Sent) => {
    action.data?.onFailure?.({ errorCode: 'NETWORK_ERR', data: {} } as ApiError);
    return action;
  };
  replaceStore(state, dispatch);
  App_Common_Configs.APP_CONFIG_FLAGS = AppDefaultConfigFlags.AE;
  const manager = UserManager.getInstance();
  const reported = jest.spyOn(crashReports, 'message');
  let ended = 0;
  let isLoaderShown = false;
  deviceEvents.on('initialDeeplinkProcessed', isDone => isDone && !isLoaderShown && ended++);
  fillOverlays({ setDeeplinkLoader: isShown => void (isLoaderShown = isShown) });

  const faults: string[] = [];
  const opened = new Set<string>();
  for (let count = 0; count < LINKS; count++) {
    const link = hostileLink();
    isLoaderShown = true;
    manager.setIfNavigationFromDeeplink(null);
    await DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link });
    const target = manager.getNavigationObjectFromDeeplink();
    if (!target) continue;
    opened.add(target.routeName);
    const fault = faultOf(target);
    if (fault) faults.push(`${fault}: ${link} -> ${JSON.stringify(target)}`);
  }
  expect(faults.slice(0, 5)).toEqual([]);
  expect(ended).toBe(LINKS);
  expect(reported.mock.calls.slice(0, 5)).toEqual([]);
  expect([...opened]).toEqual(expect.arrayContaining(['TabBar', 'Webview', 'PdfViewer', 'HtmlLandingPage']));
});
