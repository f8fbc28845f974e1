import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

export interface Claims {
  exp: number;
  iss: string;
  typ: 'guest' | 'access' | 'id';
  /** The account, or a guest's phone, and the session it belongs to. */
  sub?: string;
  sid?: string;
  mobile_number?: string;
}

/** Signs nothing but the tokens of this stand-in, which open no real door. */
const KEY = 'pellio local gateway';

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const signatureOf = (content: string) => createHmac('sha256', KEY).update(content).digest();

export function signToken(claims: Omit<Claims, 'exp'>, now: number, seconds: number) {
  const iat = Math.floor(now / 1000);
  const payload = { ...claims, iat, exp: iat + seconds, jti: randomUUID() };
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(payload)}`;
  return `${content}.${signatureOf(content).toString('base64url')}`;
}

/** The claims of a token that was signed here, be it expired or not. */
export function readToken(token: string): Claims | undefined {
  const [header, payload = '', signature = ''] = token.split('.');
  const given = Buffer.from(signature, 'base64url');
  const right = signatureOf(`${header}.${payload}`);
  if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
  return JSON.parse(Buffer.from(payload, 'base64url').toString());
}
