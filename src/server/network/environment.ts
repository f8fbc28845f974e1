import { supportedCountryCodes } from '@/base/constants/app';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { privateFiles } from '@/platform/files';
import { settings } from '@/platform/settings';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { emptyBases, type Bases } from './endpoints/bases';
import { EndpointConst, fillEndpoints } from './endpoints/endpoints';
import { environmentDocument } from './endpoints/environmentDocument';

type Section = Partial<Bases>;
type EnvironmentDocument = Record<string, Record<string, Section | undefined> | undefined>;

const addressNames = Object.keys(emptyBases) as (keyof Bases)[];

/** A first start must not wait for ever on a slow network; the built-in copy serves then. */
const DOWNLOAD_LIMIT_MS = 5000;

export const isProductionBuild = () =>
  ['prod', 'production'].includes(settings.environmentName.toLowerCase());

/** Holds the section of the environment document that is in use. */
export class MainCacheManager {
  static myInstance: MainCacheManager | null = null;
  _config: Section | '' | null = null;

  constructor() {
    if (MainCacheManager.myInstance) {
      throw new Error("Singleton classes can't be instantiated more than once.");
    }
    MainCacheManager.myInstance = this;
  }

  async initialize(config: Section | '') {
    this._config = config;
    return this;
  }

  getConfig() {
    return this._config;
  }

  static getInstance() {
    if (!MainCacheManager.myInstance) void new MainCacheManager().initialize('');
    return MainCacheManager.myInstance!;
  }
}

/** The section in use, for the table of addresses. */
export const mobileEnvConfig = (): Section => MainCacheManager.getInstance().getConfig() || {};

/** @public The section in use, in one record for the whole run: each market fills it anew. */
export const envConst: Section = {};

export function initializeEnvConst() {
  const section = mobileEnvConfig();
  fillEndpoints(section);
  for (const name of addressNames) delete envConst[name];
  Object.assign(envConst, section);
}

/** @public */
export const isMobile = () => EndpointConst.isThereMobile;

/** @public The folder that only the application sees. */
export const getSensitiveDataPath = () => privateFiles.folder();

const isRecord = (value: unknown): value is EnvironmentDocument =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export async function readEnvConfigFile(fileName: string): Promise<EnvironmentDocument | null> {
  try {
    const document = JSON.parse((await privateFiles.read(fileName)) ?? 'null');
    return isRecord(document) ? document : null;
  } catch (error) {
    console.log('Error reading config file:', error);
    return null;
  }
}

/** Without it the next start downloads the document again. */
export const writeEnvConfigFile = (fileName: string, text: string) =>
  privateFiles.write(fileName, text).catch(error => console.log('Error writing config file:', error));

/**
 * The addresses of one backend, if the document has them all. An answer to something else has none, and one that was
 * kept by an older version may lack the latest.
 */
function sectionIn(document: EnvironmentDocument | null, country: string, environment: string) {
  const section = document?.[country]?.[environment];
  const isWhole = addressNames.every(name => section?.[name] && typeof section[name] === 'string');
  return isWhole ? section : undefined;
}

async function download(address: string): Promise<EnvironmentDocument | null> {
  const watch = new AbortController();
  const timer = setTimeout(() => watch.abort(), DOWNLOAD_LIMIT_MS);
  try {
    const response = await fetch(address, { signal: watch.signal });
    if (!response.ok) throw new Error(`Status ${response.status}`);
    return await response.json();
  } catch (error) {
    console.log('Error fetching config file:', error);
    return null;
  } finally {
    clearTimeout(timer);
  }
}

/** Where the stored copy is from. A build for another backend has no use for it. */
const SOURCE = 'environmentHost';

/** From the stored copy whatever its age, else from a fresh download, else from the built-in copy for this run. */
async function loadSection(country: string, environment: string): Promise<Section> {
  const path = `static/env/${isProductionBuild() ? 'v3' : 'v1'}/envConfig.json`;
  const fileName = path.replaceAll('/', '_');
  const host = isProductionBuild() ? settings.staticHost : settings.preProductionStaticHost;
  const isOurs = ((await getValueFromAsyncStorage(SOURCE)) ?? host) === host;
  const stored = isOurs && sectionIn(await readEnvConfigFile(fileName), country, environment);
  if (stored) return stored;

  const document = await download(host + path);
  const fresh = sectionIn(document, country, environment);
  if (fresh) {
    await writeEnvConfigFile(fileName, JSON.stringify(document));
    await saveValueToAsyncStorage(SOURCE, host);
  }
  return fresh ?? environmentDocument(host.replace(/\/$/, ''))[country]?.[environment] ?? {};
}

async function chosenEnvironment() {
  const stored = await getValueFromAsyncStorage(AsyncStorageKey.envType);
  if (stored) return stored;
  const byDefault = isProductionBuild() ? 'prod' : 'uat-01';
  await saveValueToAsyncStorage(AsyncStorageKey.envType, byDefault);
  return byDefault;
}

/** Points every address at the backend of the chosen country and environment. Never fails. */
export async function handleAppEnvConfiguration() {
  let section: Section = {};
  try {
    const country =
      (await getValueFromAsyncStorage(AsyncStorageKey.envSelectedCountry)) ??
      (store.getState().userReducer.storedCountryCode ||
        processValues.countryCode ||
        supportedCountryCodes.AE);
    section = await loadSection(country.toUpperCase(), await chosenEnvironment());
  } catch (error) {
    // Requests of this run are built on empty addresses and fail as such.
    console.log('Error fetching env config file:', error);
  }
  await MainCacheManager.getInstance().initialize(section);
  initializeEnvConst();
}
