import { safeDecodeURIComponent } from '@/base/helpers/links';
import { randomUUID } from '@/platform/crypto';
import { openAddress } from '@/platform/openAddress';
import { signInPage } from '@/platform/signInPage';
import { isAnswerTo } from '@/platform/signInPage/isAnswerTo';
import type { Colours } from '@/platform/signInPage/types';
import { loginWithUaePass } from '@/platform/uaePass';
import type { LoginProvider } from '@/server/network/authService';

async function startUAEPassFlow({ authUrl = '', redirectUrl = '', ...provider }: LoginProvider) {
  try {
    const { accessCode } = await loginWithUaePass(
      {
        env: 'production',
        state: randomUUID(),
        successHost: 'uaePass',
        failureHost: 'uaePass',
        scheme: 'testscheme',
        locale: 'en',
        clientId: provider.clientId,
        scope: provider.scope,
        acrValues: provider.acrValue,
        redirectURL: redirectUrl,
      },
      authUrl,
    );
    return accessCode;
  } catch {
    // The user has cancelled there, and can choose another way to sign in here.
    return undefined;
  }
}

async function getCodeFromWebPage({ authUrl = '', redirectUrl = '' }: LoginProvider, colours?: Colours) {
  try {
    await signInPage.check();
  } catch {
    // This browser can't return a code to the app, so the provider's page is only opened.
    await openAddress(authUrl);
    return undefined;
  }
  const returnUrl = await signInPage.open(authUrl, redirectUrl, colours);
  if (!returnUrl) return undefined;
  // Without this check, a forged link could sign the user in to another person's account.
  if (!isAnswerTo(authUrl, returnUrl)) throw new Error('This answers another sign-in');
  return safeDecodeURIComponent(/[?&]code=([^&#]*)/.exec(returnUrl)?.[1]);
}

/** Signs in at a provider and returns its code, or undefined if the user has cancelled. */
export const getProviderCode = (provider: LoginProvider, { viaUaePass = false, colours }: Options) =>
  viaUaePass ? startUAEPassFlow(provider) : getCodeFromWebPage(provider, colours);

interface Options {
  /** Uses the app of the national identity instead of its web page. */
  viaUaePass?: boolean;
  /** The colours of the browser in which the page opens. */
  colours?: Colours;
}
