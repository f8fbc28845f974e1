import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { environmentDocument } from './src/server/network/endpoints/environmentDocument';

const folder = mkdtempSync(join(tmpdir(), 'pellio-'));
afterAll(() => rmSync(folder, { recursive: true }));

function writeDocument(name: string, text: string) {
  const path = join(folder, name);
  writeFileSync(path, text);
  return path;
}
const document = environmentDocument('https://static.example');
const completeFile = writeDocument('complete.json', JSON.stringify(document));
const incomplete = { ...document, SA: { prod: { ...document.SA!.prod, NPS_URL: '' } } };
const incompleteFile = writeDocument('incomplete.json', JSON.stringify(incomplete));
const damagedFile = writeDocument('damaged.json', '{"AE":');

const PRODUCTION = { PELLIO_STATIC_HOST: 'https://static.example/' };
const TEST_BUILD = {
  PELLIO_ENVIRONMENT: 'UAT',
  PELLIO_PRE_PRODUCTION_STATIC_HOST: 'https://test.example/',
};
const others = Object.fromEntries(
  'FLAGS FLAGS_KEY WEBSITE_AE WEBSITE_SA GEOCODE MAP_KEY_AE MAP_KEY_SA MAP_STYLE CALL_CENTRE_AE CALL_CENTRE_SA SUPPORT_AE SUPPORT_SA'
    .split(' ')
    .map(name => [`PELLIO_${name}`, 'https://service.example/']),
);

/** The settings of a build with these variables. */
function build(variables: Record<string, string>) {
  jest.replaceProperty(process, 'env', variables as NodeJS.ProcessEnv);
  jest.resetModules();
  return require('./app.config').default.extra;
}
afterEach(() => jest.restoreAllMocks());

test.each([
  ['production', PRODUCTION, [...Object.keys(others), 'PELLIO_ENVIRONMENT_FILE']],
  ['testers', TEST_BUILD, ['PELLIO_STATIC_HOST', ...Object.keys(others), 'PELLIO_ENVIRONMENT_FILE']],
  [
    'testers, with the wrong host',
    { ...PRODUCTION, ...others, PELLIO_ENVIRONMENT: 'UAT', PELLIO_FLAGS_KEY: '' },
    ['PELLIO_PRE_PRODUCTION_STATIC_HOST', 'PELLIO_FLAGS_KEY', 'PELLIO_ENVIRONMENT_FILE'],
  ],
])('a build for %s names all settings that it lacks', (_, variables, missing) => {
  expect(() => build(variables)).toThrow(`also needs ${missing.join(', ')}.`);
});

test.each([
  ['is missing', join(folder, 'nowhere.json'), /PELLIO_ENVIRONMENT_FILE.*nowhere\.json.*ENOENT/],
  ['is damaged', damagedFile, /PELLIO_ENVIRONMENT_FILE.*damaged\.json.*SyntaxError/],
  ['lacks a URL', incompleteFile, /PELLIO_ENVIRONMENT_FILE.*incomplete\.json lacks SA\.prod\.NPS_URL\.$/],
])('a build fails if its environment document %s', (_, PELLIO_ENVIRONMENT_FILE, message) => {
  expect(() => build({ ...PRODUCTION, ...others, PELLIO_ENVIRONMENT_FILE })).toThrow(message);
});

test('a build for a real backend contains the environment document, and no address of the gateway', () => {
  const settings = build({ ...PRODUCTION, ...others, PELLIO_ENVIRONMENT_FILE: completeFile });
  expect(settings.environmentDocument).toEqual(document);
  expect(JSON.stringify(settings)).not.toMatch(/localhost|local"/);
});

test.each([
  [undefined, ' app123 ', { key: 'app123', environment: 'production' }],
  ['production', 'app123', { key: 'app123', environment: 'production' }],
  ['UAT', 'app123', { key: 'app123', environment: 'sandbox' }],
  ['PROD', ' ', undefined],
])('in the environment %s, a build with the key "%s" reports to %j', (environment, key, attribution) => {
  const settings = build({
    PELLIO_ATTRIBUTION_KEY: key,
    ...(environment && { PELLIO_ENVIRONMENT: environment }),
  });
  expect(settings.attribution).toEqual(attribution);
});
