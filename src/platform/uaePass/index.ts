import { signInPage } from '@/platform/signInPage';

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

/**
 * Signs in with UAE Pass. Its SDK, which opens the UAE Pass app, will be connected here. Until then, the user signs in
 * on the web page `page`, whose URL comes from the login service. The result has no code if the user gives up.
 */
export async function loginWithUaePass(login: UaePassLogin, page: string): Promise<{ accessCode?: string }> {
  const url = new URL(page);
  url.searchParams.set('state', login.state);
  const endUrl = await signInPage.open(url.href, login.redirectURL);
  const answer = endUrl && new URL(endUrl).searchParams;
  if (!answer || answer.get('state') !== login.state) return {};
  return { accessCode: answer.get('code') ?? undefined };
}
