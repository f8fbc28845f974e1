import { randomBytes, randomUUID } from 'node:crypto';
import type { Account } from './records.ts';
import { refuseLogin } from './refusals.ts';
import type { Call, PatientCall } from './routers.ts';
import { readToken, signToken } from './tokens.ts';

const createRefreshToken = (sessionId: string) => `${sessionId}.${randomBytes(24).toString('base64url')}`;

/** Issues the next pair of tokens for a session. The earlier refresh token becomes invalid. */
function issueTokens({ state, now, tokenSeconds, realm }: Call, sessionId: string, account: Account) {
  const refreshToken = createRefreshToken(sessionId);
  state.sessions[sessionId] = {
    accountId: account.id,
    market: realm,
    refreshToken,
    expiresAt: now + tokenSeconds.refresh * 1000,
  };
  const claims = { iss: realm, sid: sessionId, sub: account.id, mobile_number: account.mobile };
  return {
    accessToken: signToken({ ...claims, typ: 'access' }, now, tokenSeconds.access),
    refreshToken,
    id_token: signToken({ ...claims, typ: 'id' }, now, tokenSeconds.access),
    token_type: 'Bearer',
    expires_in: tokenSeconds.access,
    clientId: 'pellio-app',
  };
}

export const signIn = (call: Call, account: Account) => issueTokens(call, randomUUID(), account);

/** The session of this refresh token, unless the token was already used or has expired. */
function findSession({ state, now, realm, body }: Call) {
  const token = String(body.refreshToken ?? '');
  const [id = ''] = token.split('.');
  const session = state.sessions[id];
  const isValid = session?.refreshToken === token && session.market === realm && session.expiresAt > now;
  return isValid ? { id, session } : undefined;
}

/** Issues new tokens. The expired access token has to be sent, too, and has to belong to the same session. */
export function refresh(call: Call) {
  const openSession = findSession(call);
  const account = openSession && call.state.accounts[openSession.session.accountId];
  const expiredClaims = readToken((call.header('authorization') ?? '').replace('Bearer ', ''));
  if (!account || expiredClaims?.sid !== openSession.id) {
    throw refuseLogin(
      {
        en: 'Your session has ended. Please log in again.',
        ar: 'انتهت الجلسة. يرجى تسجيل الدخول مرة أخرى.',
      },
      'AUTH-TKN-0001',
    );
  }
  return issueTokens(call, openSession.id, account);
}

/** Ends a session. The refresh token has to be the current one. */
export function signOut(call: PatientCall) {
  const openSession = findSession(call);
  if (openSession?.id !== call.sessionId) {
    throw refuseLogin(
      { en: 'This session has ended already.', ar: 'انتهت هذه الجلسة بالفعل.' },
      'AUTH-TKN-0002',
    );
  }
  delete call.state.sessions[openSession.id];
  return {};
}
