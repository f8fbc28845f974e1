import { Linking } from 'react-native';
import { cookies } from '@/platform/cookies';
import { signInPage } from '@/platform/signInPage';
import type { SignInPage } from '@/platform/signInPage/types';
import { getAppScheme } from './appLink';

/** The parameters for signing in with UAE Pass, the national identity. */
export interface UaePassLogin {
  env: string;
  /** A random text that the answer has to contain, too. */
  state: string;
  successHost: string;
  failureHost: string;
  scheme: string;
  locale: string;
  clientId?: string;
  scope?: string;
  acrValues?: string;
  redirectURL: string;
}

/** With these `acr_values`, UAE Pass's page leads to the UAE Pass app on the same phone. */
const ON_SAME_PHONE = 'urn:digitalid:authentication:flow:mobileondevice';

type OpenPage = SignInPage['open'];
let openInSheet: OpenPage | undefined;

/** Registers the sheet that shows UAE Pass's page and opens the UAE Pass app. Browsers have none. */
export function registerUaePassSheet(open: OpenPage) {
  openInSheet = open;
  return () => {
    if (openInSheet === open) openInSheet = undefined;
  };
}

/** On Android, the UAE Pass app may accept only links with this host. */
const isAppInstalled = (page: string) =>
  Linking.canOpenURL(`${getAppScheme(page)}://digitalid-users-ids`).catch(() => false);

/** Signs in on the page with the UAE Pass app. Then deletes the page's cookies, which would sign in the next user too. */
async function openWithApp(open: OpenPage, page: URL, redirectUrl: string) {
  page.searchParams.set('acr_values', ON_SAME_PHONE);
  const endUrl = await open(page.href, redirectUrl);
  await cookies.clearWebsiteData().catch(() => {});
  return endUrl;
}

/**
 * Signs in with UAE Pass on the web page `page`, whose URL comes from the login service. If the provider's
 * `acrValues` ask for it and the phone has the UAE Pass app, the user confirms the sign-in there. The result has no code
 * if the user gives up.
 */
export async function loginWithUaePass(login: UaePassLogin, page: string): Promise<{ accessCode?: string }> {
  const url = new URL(page);
  url.searchParams.set('state', login.state);
  const open = openInSheet;
  const endUrl =
    open && login.acrValues === ON_SAME_PHONE && (await isAppInstalled(page))
      ? await openWithApp(open, url, login.redirectURL)
      : await signInPage.open(url.href, login.redirectURL);
  const answer = endUrl && new URL(endUrl).searchParams;
  if (!answer || answer.get('state') !== login.state) return {};
  return { accessCode: answer.get('code') ?? undefined };
}
