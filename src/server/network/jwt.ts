import { serverNow } from './clock';

/** The claims of a token, read without checking its signature. Throws when it is no JSON Web Token. */
export function decodeToken(token: string): Record<string, any> {
  const payload = token.split('.')[1];
  if (!payload) throw new Error('Not a JSON Web Token');
  const bytes = Uint8Array.from(atob(payload.replaceAll('-', '+').replaceAll('_', '/')), char =>
    char.charCodeAt(0),
  );
  const claims = JSON.parse(new TextDecoder().decode(bytes));
  if (typeof claims !== 'object' || claims === null) throw new Error('Not a JSON Web Token');
  return claims;
}

/** A token without an expiry never expires; one that expires in this second is still good. */
export const hasExpired = (token: string) => decodeToken(token).exp < Math.floor(serverNow() / 1000);
