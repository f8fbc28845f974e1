import { serverNow } from './clock';

/** The claims about the user that the tokens contain. */
interface Claims {
  sub?: string;
  mobile_number?: string;
  /** In seconds. */
  exp?: number;
}

/** The claims of a token, read without checking its signature. Throws if the text isn't a JSON Web Token. */
export function decodeToken(token: string): Claims {
  const payload = token.split('.')[1];
  if (!payload) throw new Error('Not a JSON Web Token');
  const bytes = Uint8Array.from(atob(payload.replaceAll('-', '+').replaceAll('_', '/')), char =>
    char.charCodeAt(0),
  );
  const claims = JSON.parse(new TextDecoder().decode(bytes));
  if (typeof claims !== 'object' || claims === null) throw new Error('Not a JSON Web Token');
  return claims;
}

/**
 * Whether the token has expired. A token without an expiry never does, and a token is valid until the end of its last
 * second.
 */
export const hasExpired = (token: string) =>
  (decodeToken(token).exp ?? Infinity) < Math.floor(serverNow() / 1000);
