import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

export interface Claims {
  exp: number;
  iss: string;
  typ: 'guest' | 'access' | 'id';
  /** The account or the guest's phone. `sid` is the id of the session. */
  sub?: string;
  sid?: string;
  mobile_number?: string;
}

/** This key only signs tokens of the local gateway, so it doesn't have to be secret. */
const KEY = 'pellio local gateway';

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const signatureOf = (content: string) => createHmac('sha256', KEY).update(content).digest();

export function signToken(claims: Omit<Claims, 'exp'>, now: number, seconds: number) {
  const iat = Math.floor(now / 1000);
  const payload = { ...claims, iat, exp: iat + seconds, jti: randomUUID() };
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
  return `${content}.${signatureOf(content).toString('base64url')}`;
}

/** The claims of a token with a valid signature, even if it has expired. */
export function readToken(token: string): Claims | undefined {
  const [header, payload = '', signature = ''] = token.split('.');
  const sentSignature = Buffer.from(signature, 'base64url');
  const expectedSignature = signatureOf(`${header}.${payload}`);
  if (sentSignature.length !== expectedSignature.length || !timingSafeEqual(sentSignature, expectedSignature))
    return undefined;
  return JSON.parse(Buffer.from(payload, 'base64url').toString());
}
