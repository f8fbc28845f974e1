import { randomBytes, randomUUID } from 'node:crypto';
import type { Call, PatientCall } from './doors.ts';
import { refuseLogin } from './refusals.ts';
import type { Account } from './records.ts';
import { readToken, signToken } from './tokens.ts';

const refreshTokenOf = (sessionId: string) => `${sessionId}.${randomBytes(24).toString('base64url')}`;

/** Gives a session its next pair of tokens. The refresh token before it is worth nothing from then on. */
function issueTokens({ state, now, tokenSeconds, realm }: Call, sessionId: string, account: Account) {
  const refreshToken = refreshTokenOf(sessionId);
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

/** The session that this refresh token belongs to, unless the token has been used up or has grown too old. */
function sessionOf({ state, now, realm, body }: Call) {
  const token = String(body.refreshToken ?? '');
  const [id = ''] = token.split('.');
  const session = state.sessions[id];
  const isGood = session?.refreshToken === token && session.market === realm && session.expiresAt > now;
  return isGood ? { id, session } : undefined;
}

/** The expired access token travels with the refresh token and must be of the same session. */
export function refresh(call: Call) {
  const found = sessionOf(call);
  const account = found && call.state.accounts[found.session.accountId];
  const expired = readToken((call.header('authorization') ?? '').replace('Bearer ', ''));
  if (!account || expired?.sid !== found.id) {
    throw refuseLogin(
      {
        en: 'Your session has ended. Please log in again.',
        ar: 'انتهت الجلسة. يرجى تسجيل الدخول مرة أخرى.',
      },
      'AUTH-TKN-0001',
    );
  }
  return issueTokens(call, found.id, account);
}

/** Likewise, a session is ended by the refresh token that it has now. */
export function signOut(call: PatientCall) {
  const found = sessionOf(call);
  if (found?.id !== call.sessionId) {
    throw refuseLogin(
      { en: 'This session has ended already.', ar: 'انتهت هذه الجلسة بالفعل.' },
      'AUTH-TKN-0002',
    );
  }
  delete call.state.sessions[found.id];
  return {};
}
