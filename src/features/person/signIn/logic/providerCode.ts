import { randomUUID } from '@/platform/crypto';
import type { LoginProvider } from '@/server/network/authService';
import { safeDecodeURIComponent } from '@/base/helpers/links';
import { openAddress } from '@/platform/openAddress';
import { signInPage } from '@/platform/signInPage';
import { isAnswerTo } from '@/platform/signInPage/isAnswerTo';
import type { Colours } from '@/platform/signInPage/types';
import { loginWithUaePass } from '@/platform/uaePass';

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
    // The user has cancelled there, and can choose another way here.
    return undefined;
  }
}

async function codeOfPage({ authUrl = '', redirectUrl = '' }: LoginProvider, colours?: Colours) {
  try {
    await signInPage.check();
  } catch {
    // This browser can't return a code to the application. So the provider's page is only opened.
    await openAddress(authUrl);
    return undefined;
  }
  const end = await signInPage.open(authUrl, redirectUrl, colours);
  if (!end) return undefined;
  // Without this check a forged link could sign the user in to somebody else's account.
  if (!isAnswerTo(authUrl, end)) throw new Error('This answers another sign-in');
  return safeDecodeURIComponent(/[?&]code=([^&#]*)/.exec(end)?.[1]);
}

/** Signs in at a provider and returns its code; undefined if the user has cancelled. */
export const codeFrom = (provider: LoginProvider, { viaUaePass = false, colours }: Ways) =>
  viaUaePass ? startUAEPassFlow(provider) : codeOfPage(provider, colours);

interface Ways {
  /** Uses the application of the national identity instead of its web page. */
  viaUaePass?: boolean;
  /** The colours of the browser in which the page opens. */
  colours?: Colours;
}
