import { supportedCountryCodes } from '@/base/constants/app';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import { privateFiles } from '@/platform/files';
import { settings } from '@/platform/settings';
import { findMissingUrls, getDefaultEnvironment, urlNames, type BaseUrls } from './endpoints/baseUrls';
import { EndpointConst, fillEndpoints } from './endpoints/endpoints';
import { environmentDocument } from './endpoints/environmentDocument';

type Section = Partial<BaseUrls>;
type EnvironmentDocument = Record<string, Record<string, Section | undefined> | undefined>;

/** How long the first start waits for the document. On a slower network, it uses the built-in one. */
const DOWNLOAD_LIMIT_MS = 5000;

export const isProductionBuild = () => getDefaultEnvironment(settings.environmentName) === 'prod';

/** Contains the section of the environment document that is in use. */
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

/** The section in use, from which the table of URLs is filled. */
export const mobileEnvConfig = (): Section => MainCacheManager.getInstance().getConfig() || {};

/**
 * @public The section in use. The record stays the same for the whole run; a change of market replaces its contents.
 */
export const envConst: Section = {};

export function initializeEnvConst() {
  const section = mobileEnvConfig();
  fillEndpoints(section);
  for (const name of urlNames) delete envConst[name];
  Object.assign(envConst, section);
}

/** @public */
export const isMobile = () => EndpointConst.isThereMobile;

/** @public The folder that only this app can read. */
export const getSensitiveDataPath = () => privateFiles.folder();

const isDocument = (value: unknown): value is EnvironmentDocument =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export async function readEnvConfigFile(fileName: string): Promise<EnvironmentDocument | null> {
  try {
    const document = JSON.parse((await privateFiles.read(fileName)) ?? 'null');
    return isDocument(document) ? document : null;
  } catch (error) {
    console.log('Error reading config file:', error);
    return null;
  }
}

/** If writing fails, the next start downloads the document again. */
export const writeEnvConfigFile = (fileName: string, text: string) =>
  privateFiles.write(fileName, text).catch(error => console.log('Error writing config file:', error));

/**
 * The URLs of one backend, if the document contains all of them. The response may be something else than this document,
 * and a copy that an older version has stored may lack newer URLs.
 */
function sectionIn(document: EnvironmentDocument | null, country: string, environment: string) {
  const section = document?.[country]?.[environment];
  return findMissingUrls(section).length ? undefined : section;
}

async function download(address: string): Promise<EnvironmentDocument | null> {
  const abortController = new AbortController();
  const timer = setTimeout(() => abortController.abort(), DOWNLOAD_LIMIT_MS);
  try {
    const response = await fetch(address, { signal: abortController.signal });
    if (!response.ok) throw new Error(`Status ${response.status}`);
    return await response.json();
  } catch (error) {
    console.log('Error fetching config file:', error);
    return null;
  } finally {
    clearTimeout(timer);
  }
}

/** The key of the host from which the stored copy was downloaded. A build for another host doesn't use the copy. */
const HOST_KEY = 'environmentHost';

/**
 * Uses the stored copy whatever its age, or else downloads the document, or else uses the built-in one for this run.
 */
async function loadSection(country: string, environment: string): Promise<Section> {
  const path = `static/env/${isProductionBuild() ? 'v3' : 'v1'}/envConfig.json`;
  const fileName = path.replaceAll('/', '_');
  const host = isProductionBuild() ? settings.staticHost : settings.preProductionStaticHost;
  const isSameHost = ((await getValueFromAsyncStorage(HOST_KEY)) ?? host) === host;
  const stored = isSameHost && sectionIn(await readEnvConfigFile(fileName), country, environment);
  if (stored) return stored;

  const downloaded = await download(host + path);
  const freshSection = sectionIn(downloaded, country, environment);
  if (freshSection) {
    await writeEnvConfigFile(fileName, JSON.stringify(downloaded));
    await saveValueToAsyncStorage(HOST_KEY, host);
  }
  const builtIn = settings.environmentDocument ?? environmentDocument(host.replace(/\/$/, ''));
  return freshSection ?? builtIn[country]?.[environment] ?? {};
}

async function getEnvironmentName() {
  const stored = await getValueFromAsyncStorage(AsyncStorageKey.envType);
  if (stored) return stored;
  const defaultName = getDefaultEnvironment(settings.environmentName);
  await saveValueToAsyncStorage(AsyncStorageKey.envType, defaultName);
  return defaultName;
}

/** Points every URL at the backend of the selected country and environment. Never fails. */
export async function handleAppEnvConfiguration() {
  let section: Section = {};
  try {
    const country =
      (await getValueFromAsyncStorage(AsyncStorageKey.envSelectedCountry)) ??
      (store.getState().userReducer.storedCountryCode ||
        processValues.countryCode ||
        supportedCountryCodes.AE);
    section = await loadSection(country.toUpperCase(), await getEnvironmentName());
  } catch (error) {
    // The requests of this run then have empty URLs, and fail.
    console.log('Error fetching env config file:', error);
  }
  await MainCacheManager.getInstance().initialize(section);
  initializeEnvConst();
}
