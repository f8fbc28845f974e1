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
    // Whoever gives up there chooses another way here.
    return undefined;
  }
}

async function codeOfPage({ authUrl = '', redirectUrl = '' }: LoginProvider, colours?: Colours) {
  try {
    await signInPage.check();
  } catch {
    // It can't hand a code back, but the person gets as far as the provider's own page.
    await openAddress(authUrl);
    return undefined;
  }
  const end = await signInPage.open(authUrl, redirectUrl, colours);
  if (!end) return undefined;
  // An answer to somebody else's question would sign the person in to that one's account.
  if (!isAnswerTo(authUrl, end)) throw new Error('This answers another sign-in');
  return safeDecodeURIComponent(/[?&]code=([^&#]*)/.exec(end)?.[1]);
}

/** Has somebody sign in with a provider. There is no code when they give up. */
export const codeFrom = (provider: LoginProvider, { viaUaePass = false, colours }: Ways) =>
  viaUaePass ? startUAEPassFlow(provider) : codeOfPage(provider, colours);

interface Ways {
  /** Through the national identity's own application instead of a web page. */
  viaUaePass?: boolean;
  /** Of the browser around the page. */
  colours?: Colours;
}
