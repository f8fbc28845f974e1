/*
 * Sends malformed and unexpected bodies to the writing services of the gateway and expects that
 * none answers with status 500. The field names come from the gateway's own source code, so new
 * fields are covered without a change here. For each body, one test goes through the routes, signs
 * in anew before each request and collects the failures.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createGateway } from './gateway';

/** All names that the services may read from a request. */
const sources = (readdirSync(__dirname, { recursive: true }) as string[])
  .filter(name => name.endsWith('.ts') && !name.startsWith('seed'))
  .map(name => readFileSync(join(__dirname, name), 'utf8'));
/**
 * Takes words of three or more letters that start with a small letter. That catches far more than
 * field names, which does no harm: a service ignores names it doesn't read.
 */
const names = new Set(sources.join().match(/\b[a-z][A-Za-z]{2,}\b/g));
/**
 * With the value 7, this gives a record such as {"userId":7,"packageId":7}, with one entry for
 * each name.
 */
const recordWithAll = (value: unknown) => Object.fromEntries([...names].map(name => [name, value]));

const phone = { countryCode: '+971', mobileNumber: '501000000' };

/** Replaces the parameters of a path: the market, the login service, and ids. */
const fillPath = (path: string) =>
  path
    .replace(/:market\{[^}]*\}/, 'ae')
    .replace(':realm', 'pellio-ae')
    .replace(/:\w+/g, '9715010000000');

const unexpectedBodies: [string, string][] = [
  ['nothing', 'null'],
  ['half a record', '{"userId":'],
  ['a text', '"text"'],
  ['a list', '[]'],
  ['an empty record', '{}'],
  ...[null, 7, 'text', {}, [null]].map((value): [string, string] => [
    `a record in which everything is ${JSON.stringify(value)}`,
    JSON.stringify(recordWithAll(value)),
  ]),
];

test.each(unexpectedBodies)('no service fails if the body of a request is %s', async (_, body) => {
  const gateway = createGateway();
  const send = (method: string, path: string, text: string, token = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    return gateway.fetch(new Request(`http://gateway${path}`, { method, headers, body: text }));
  };
  /** Signs in again for each request: time passes in this test, and some requests end the session. */
  async function signIn(): Promise<string> {
    // The reset has to come before the request for a code, because the code is read from the first
    // place of the outbox.
    gateway.reset();
    const login = '/ae/api/auth/realms/pellio-ae/v1/sendOtp';
    await send('POST', login, JSON.stringify(phone));
    const code = { ...phone, otpCode: gateway.state.outbox[0]!.code };
    const verification = await send(
      'POST',
      login.replace('v1/sendOtp', 'v2/verifyOtp'),
      JSON.stringify(code),
    );
    return (await verification.json()).body.token.accessToken;
  }

  // GET is left out because `Request` throws if a GET request has a body.
  const routes = gateway.routes.filter(
    ({ method, path }) => ['POST', 'PUT', 'DELETE'].includes(method) && !path.startsWith('/dev'),
  );
  // Without this check, the test would also pass if the filter found no routes at all.
  expect(routes.length).toBeGreaterThan(50);
  const failedRoutes: string[] = [];
  for (const { method, path } of routes) {
    // Not awaited here: the timers are fake, so a service that waits for one could answer only
    // after the clock is moved below.
    const answer = send(method, fillPath(path), body, await signIn());
    // Some services take a while to answer.
    await jest.advanceTimersByTimeAsync(10_000);
    // A refusal such as 400 or 403 is a proper answer to such a body.
    if ((await answer).status === 500) failedRoutes.push(`${method} ${path}`);
  }
  expect(failedRoutes).toEqual([]);
});
