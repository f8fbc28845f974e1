import { signInPage } from '@/platform/signInPage';

/** What the login call of the national identity takes. */
export interface UaePassLogin {
  env: string;
  /** The answer has to contain the same one. */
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
 * UAE Pass. Its SDK plugs in here and opens the identity's own application. Until then the identity's web page, whose
 * address the login service gives, signs in. The answer has no code when the person gives up.
 */
export async function loginWithUaePass(login: UaePassLogin, page: string): Promise<{ accessCode?: string }> {
  const address = new URL(page);
  address.searchParams.set('state', login.state);
  const end = await signInPage.open(address.href, login.redirectURL);
  const answer = end && new URL(end).searchParams;
  if (!answer || answer.get('state') !== login.state) return {};
  return { accessCode: answer.get('code') ?? undefined };
}
