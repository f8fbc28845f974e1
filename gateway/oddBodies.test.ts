import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createGateway } from './gateway';

/** Every name that the services may look for in what was sent. */
const sources = (readdirSync(__dirname, { recursive: true }) as string[])
  .filter(name => name.endsWith('.ts') && !name.startsWith('seed'))
  .map(name => readFileSync(join(__dirname, name), 'utf8'));
const names = new Set(sources.join().match(/\b[a-z][A-Za-z]{2,}\b/g));
const all = (value: unknown) => Object.fromEntries([...names].map(name => [name, value]));

const phone = { countryCode: '+971', mobileNumber: '501000000' };

/** Fills in what a route leaves open: the market, the login service, an id. */
const addressOf = (path: string) =>
  path
    .replace(/:market\{[^}]*\}/, 'ae')
    .replace(':realm', 'pellio-ae')
    .replace(/:\w+/g, '9715010000000');

const odd: [string, string][] = [
  ['nothing', 'null'],
  ['half a record', '{"userId":'],
  ['a text', '"text"'],
  ['a list', '[]'],
  ['an empty record', '{}'],
  ...[null, 7, 'text', {}, [null]].map((value): [string, string] => [
    `a record in which everything is ${JSON.stringify(value)}`,
    JSON.stringify(all(value)),
  ]),
];

test.each(odd)('%s is refused or ignored, and breaks no service', async (_, body) => {
  const gateway = createGateway();
  const send = (method: string, path: string, text: string, token = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    return gateway.fetch(new Request(`http://gateway${path}`, { method, headers, body: text }));
  };
  /** Signs in for each address anew: time passes here, and some addresses end the session. */
  async function signIn(): Promise<string> {
    gateway.reset();
    const login = '/ae/api/auth/realms/pellio-ae/v1/sendOtp';
    await send('POST', login, JSON.stringify(phone));
    const code = { ...phone, otpCode: gateway.state.outbox[0]!.code };
    const opened = await send('POST', login.replace('v1/sendOtp', 'v2/verifyOtp'), JSON.stringify(code));
    return (await opened.json()).body.token.accessToken;
  }

  const asked = gateway.routes.filter(
    ({ method, path }) => ['POST', 'PUT', 'DELETE'].includes(method) && !path.startsWith('/dev'),
  );
  expect(asked.length).toBeGreaterThan(50);
  const broken: string[] = [];
  for (const { method, path } of asked) {
    const answer = send(method, addressOf(path), body, await signIn());
    // Some services wait for a while before they answer.
    await jest.advanceTimersByTimeAsync(10_000);
    if ((await answer).status === 500) broken.push(`${method} ${path}`);
  }
  expect(broken).toEqual([]);
});
