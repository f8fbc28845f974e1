import { AsyncStorageKey, removeItemForKey, saveValueToAsyncStorage } from '@/base/helpers/deviceStorage';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { settings } from '@/platform/settings';
import { startApplication } from '../../../testing/application';
import { settleWithClock } from '../../../testing/clock';
import { EndpointConst } from './endpoints/endpoints';
import { buildBaseUrls } from './endpoints/environmentDocument';
import { handleAppEnvConfiguration } from './environment';

const mockFiles = new Map<string, string>();
jest.mock('@/platform/files', () => ({
  privateFiles: {
    folder: () => '/private',
    read: async (name: string) => mockFiles.get(name) ?? null,
    write: async (name: string, text: string) => void mockFiles.set(name, text),
  },
}));

const FILE = 'static_env_v3_envConfig.json';
const DOWNLOAD = 'GET /static/env/v3/envConfig.json';
const createSection = (host: string) => ({ prod: buildBaseUrls(`https://${host}`, host) });
const document = { AE: createSection('ae'), SA: createSection('sa') };
/** A copy from an older version of the app, which needed one URL less. */
const outdated = { ...document, AE: { prod: { ...document.AE.prod, NPS_URL: undefined } } };

let application: Awaited<ReturnType<typeof startApplication>>;
let answer: (() => Response) | undefined;

beforeAll(async () => {
  application = await startApplication();
  const throughGateway = globalThis.fetch;
  globalThis.fetch = async (address, init) => {
    const realAnswer = await throughGateway(address, init);
    return answer?.() ?? realAnswer;
  };
});
beforeEach(async () => {
  mockFiles.clear();
  answer = undefined;
  application.sent.length = 0;
  application.setOnline(true);
  await removeItemForKey(AsyncStorageKey.envSelectedCountry);
  await removeItemForKey(AsyncStorageKey.envType);
});

test('the document is downloaded once, and used in all later starts', async () => {
  answer = () => Response.json(document);
  await handleAppEnvConfiguration();
  expect(JSON.parse(mockFiles.get(FILE)!)).toEqual(document);
  store.dispatch(userPreferencesCreators.setReduxCountryCode('SA'));
  await handleAppEnvConfiguration();
  expect(EndpointConst.BASE_URL).toBe('https://sa/api/');
  expect(application.sent).toEqual([DOWNLOAD]);
  store.dispatch(userPreferencesCreators.setReduxCountryCode(null));
});

test('a build for another backend doesn’t use the URLs of the previous one', async () => {
  answer = () => Response.json(document);
  await handleAppEnvConfiguration();
  jest.replaceProperty(settings, 'staticHost', 'http://192.168.1.7:8080/');
  application.setOnline(false);
  await handleAppEnvConfiguration();
  expect(EndpointConst.BASE_URL).toBe('http://192.168.1.7:8080/ae/api/');
  jest.restoreAllMocks();
});

test.each([
  ['no network', () => application.setOnline(false)],
  ['an error', () => void (answer = () => new Response('{}', { status: 500 }))],
  ['a page in place of the document', () => void (answer = () => new Response('<html>'))],
  ['an empty document', () => void (answer = () => Response.json(null))],
  ['another record', () => void (answer = () => Response.json({ message: 'Please log in' }))],
  ['a document without this market', () => void (answer = () => Response.json({ SA: document.SA }))],
  ['another stored record', () => (mockFiles.set(FILE, '{"AE":[]}'), application.setOnline(false))],
  [
    'a stored copy of an older version',
    () => (mockFiles.set(FILE, JSON.stringify(outdated)), application.setOnline(false)),
  ],
  ['a damaged stored copy', () => (mockFiles.set(FILE, '{"AE":'), application.setOnline(false))],
])('with %s the app uses the built-in document, and the next start tries again', async (_, arrange) => {
  arrange();
  await handleAppEnvConfiguration();
  expect(EndpointConst.BASE_URL).toBe('http://localhost:8080/ae/api/');
  application.setOnline(true);
  answer = () => Response.json(document);
  await handleAppEnvConfiguration();
  expect(EndpointConst.BASE_URL).toBe('https://ae/api/');
});

test.each([
  ['there is no network', () => application.setOnline(false)],
  ['the document lacks a URL', () => void (answer = () => Response.json(outdated))],
  [
    'the document takes too long',
    () => {
      const failure = { path: 'envConfig', mode: 'hang', status: 500, times: 1, ms: 0 } as const;
      application.gateway.simulatedFailures.push(failure);
    },
  ],
])('if %s, a build for a real backend uses its own copy', async (_, arrange) => {
  jest.replaceProperty(settings, 'environmentDocument', document as never);
  arrange();
  await settleWithClock(handleAppEnvConfiguration());
  expect(EndpointConst.BASE_URL).toBe('https://ae/api/');
  jest.restoreAllMocks();
});

test.each([
  [
    'the country that a tester has chosen counts first',
    AsyncStorageKey.envSelectedCountry,
    'sa',
    'https://sa/api/',
  ],
  ['an unknown environment has empty URLs', AsyncStorageKey.envType, 'PROD', ''],
])('%s', async (_, key, value, base) => {
  mockFiles.set(FILE, JSON.stringify(document));
  await saveValueToAsyncStorage(key, value);
  await handleAppEnvConfiguration();
  expect(EndpointConst.BASE_URL).toBe(base);
});
