import { randomUUID } from 'node:crypto';
import {
  PROVIDER_RETURN_PATH,
  providerNames,
  refusalCodes,
  type ProviderName,
} from '../../../src/server/network/endpoints/loginService.ts';
import { findAccountByEmail, maskEmail } from '../../accounts.ts';
import { page } from '../../page.ts';
import type { Account } from '../../records.ts';
import { refuse, refuseLogin, type LocalizedText } from '../../refusals.ts';
import type { Call, Service } from '../../routers.ts';
import { providerIdentity } from '../../seed/people.ts';
import { signIn } from '../../sessions.ts';
import { getAccountOfSignIn, hasAccountsPhone, getSignIn } from '../../signIns.ts';

/** The titles of the pages that replace the providers' own pages. */
const titles: Record<ProviderName, string> = {
  google: 'Google',
  facebook: 'Facebook',
  instagram: 'Instagram',
  uaepass: 'UAE Pass',
};

/** With these `acr_values`, the page of UAE Pass leads to the UAE Pass app on the same phone. */
const UAE_PASS_APP = 'urn:digitalid:authentication:flow:mobileondevice';

const signInNotFound = () =>
  refuse(404, { en: 'This sign-in is over.', ar: 'انتهت عملية تسجيل الدخول هذه.' });

const isProvider = (name: string | undefined): name is ProviderName =>
  Object.values<string | undefined>(providerNames).includes(name);

/** The providers with which a user can sign in, in the format of the screens. */
export function loginProviders(call: Call, authSessionId: string, account?: Account) {
  const redirectUrl = call.header('origin')
    ? `${call.appUrl}/${PROVIDER_RETURN_PATH}`
    : `pellio://${PROVIDER_RETURN_PATH}`;
  const available = Object.values(providerNames).filter(
    name => name !== providerNames.UAE_PASS || call.country === 'AE',
  );
  return available.map(providerName => {
    const isUaePass = providerName === providerNames.UAE_PASS;
    const query = new URLSearchParams({
      redirect_uri: redirectUrl,
      state: randomUUID(),
      hint: authSessionId,
    });
    return {
      providerName,
      show: account?.providers.includes(providerName) ?? false,
      social: true,
      authUrl: `${call.url.origin}/providers/${providerName}?${query}`,
      redirectUrl,
      clientId: 'pellio-app',
      scope: isUaePass ? 'urn:uae:digitalid:profile:general' : 'openid email profile',
      acrValue: isUaePass ? UAE_PASS_APP : 'urn:safelayer:tws:policies:authentication:level:low',
    };
  });
}

/**
 * Returns the identity for a provider's code. A code can be used once, in the sign-in for which the provider's page
 * was opened.
 */
function redeemCode({ state, body }: Call) {
  const code = String(body.code);
  const identity = state.providerCodes[code];
  delete state.providerCodes[code];
  if (identity && identity.provider === body.provider && identity.signIn === body.authSessionId)
    return identity;
  throw refuseLogin(
    {
      en: 'The sign-in with this provider has failed. Please try again.',
      ar: 'فشل تسجيل الدخول عبر هذا المزود. يرجى المحاولة مرة أخرى.',
    },
    'AUTH-PRV-0001',
  );
}

/** If a provider's e-mail address already has an account, the user has to sign in with that account's password. */
export function answerExistingEmail(call: Call, account: Account) {
  getSignIn(call).accountId = account.id;
  return {
    errorCode: refusalCodes.EMAIL_HAS_ACCOUNT,
    errorMessage: call.translate({
      en: 'This e-mail address has an account. Please sign in with its password.',
      ar: 'هذا البريد الإلكتروني مسجل مسبقًا. يرجى تسجيل الدخول بكلمة المرور.',
    }),
    maskedEmail: maskEmail(account.email),
  };
}

/**
 * Sign-in with a social network or the national digital identity. The gateway has a page instead of each provider's.
 */
export const providers: Service = ({ anyone }, endpoints) => {
  anyone.post(endpoints.BASE_URL + endpoints.AUTH_CALLBACK(':provider'), call => {
    const { state, body } = call;
    const { provider, email, mobile } = redeemCode(call);

    if (body.newUser) {
      const existing = findAccountByEmail(state, email);
      if (existing) return { body: answerExistingEmail(call, existing) };
      Object.assign(getSignIn(call), { confirmedEmail: email, confirmedProvider: provider });
      const { first, last, gender, born, nationality } = providerIdentity(mobile);
      return {
        body: {
          firstName: first,
          lastName: last,
          email,
          provider,
          userType: provider === providerNames.UAE_PASS ? 'SOP1' : 'SOCIAL',
          birthYear: Number(born.slice(0, 4)),
          nationality,
          gender,
        },
      };
    }

    const account = getAccountOfSignIn(call);
    if (account.email === email) return { body: { token: signIn(call, account) } };
    if (!hasAccountsPhone(call, account)) {
      throw refuseLogin(
        {
          en: 'This isn’t the e-mail address of the account. Please use its password.',
          ar: 'هذا ليس البريد الإلكتروني للحساب. يرجى استخدام كلمة المرور.',
        },
        'AUTH-PRV-0002',
      );
    }
    getSignIn(call).asksBirthDate = true;
    return { body: { showVerifyDOB: true } };
  });

  anyone.get('/providers/:provider', call => {
    const { provider } = call.pathParams;
    const mobile = call.state.signIns[call.query.hint ?? '']?.mobile;
    if (!isProvider(provider) || !mobile) throw signInNotFound();
    const { email } = providerIdentity(mobile);
    const choices = {
      own: { en: `Continue as ${email}`, ar: `المتابعة باسم ${email}` },
      other: { en: 'Use another address', ar: 'استخدام بريد آخر' },
      forged: { en: 'Answer a different request', ar: 'الرد على طلب مختلف' },
      cancel: { en: 'Cancel', ar: 'إلغاء' },
    };
    const getUrl = (choice: string) =>
      `${call.url.origin}/providers/${provider}/${choice}?${call.url.searchParams}`;
    const createLink = (id: string, url: string, text: LocalizedText) =>
      `<a id="${id}" href="${url.replaceAll('&', '&amp;')}">${call.translate(text)}</a>`;
    const links = Object.entries(choices).map(([choice, text]) => createLink(choice, getUrl(choice), text));
    if (call.query.acr_values === UAE_PASS_APP) {
      // The app returns to one of these URLs after the user has confirmed or refused.
      const results = new URLSearchParams({ successurl: getUrl('own'), failureurl: getUrl('cancel') });
      const text = { en: 'Confirm in the app', ar: 'التأكيد في التطبيق' };
      links.unshift(createLink('app', `uaepass://confirm?${results}`, text));
    }
    return page(call.translate, titles[provider], links.join('\n'));
  });

  // Returns from the provider's page to the app, with a code or an error.
  anyone.get('/providers/:provider/:choice', ({ state, pathParams, query }) => {
    const { provider, choice } = pathParams;
    const { hint = '' } = query;
    const mobile = state.signIns[hint]?.mobile;
    const returnUrl = URL.parse(query.redirect_uri ?? '');
    if (!isProvider(provider) || !mobile || !returnUrl || !/^(https?|pellio):$/.test(returnUrl.protocol)) {
      throw signInNotFound();
    }
    if (choice === 'cancel') {
      returnUrl.searchParams.set('error', 'access_denied');
    } else {
      const code = randomUUID();
      const { email } = providerIdentity(mobile);
      state.providerCodes[code] = {
        provider,
        mobile,
        email: choice === 'other' ? `other.${email}` : email,
        signIn: hint,
      };
      returnUrl.searchParams.set('code', code);
    }
    returnUrl.searchParams.set('state', choice === 'forged' ? randomUUID() : (query.state ?? ''));
    return new Response(null, { status: 302, headers: { location: returnUrl.href } });
  });
};
