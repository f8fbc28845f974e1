import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { UserManager } from '@/base/store/singletons/userManager';
import { persistor, store } from '@/base/store/store';
import { beginLogoutProcess } from '@/features/person/shared/beginLogoutProcess';
import { restartApplication } from '@/platform/restart';
import { readEnvConfigFile } from '@/server/network/environment';

export interface Selection {
  country: string;
  env: string;
}

/** The environments of each country, from the configuration file that test builds have downloaded last. */
export async function readEnvironments(): Promise<Record<string, string[]>> {
  const document = (await readEnvConfigFile('static_env_v1_envConfig.json')) ?? {};
  return Object.fromEntries(
    Object.entries(document).map(([country, sections]) => [country, Object.keys(sections ?? {})]),
  );
}

const readStoredValues = () =>
  Promise.all([AsyncStorageKey.envSelectedCountry, AsyncStorageKey.envType].map(getValueFromAsyncStorage));

/** The country and environment in use. */
export async function readSelection(): Promise<Selection> {
  const [country, env] = await readStoredValues();
  return { country: country ?? store.getState().userReducer.storedCountryCode ?? '', env: env ?? '' };
}

const isSame = (stored: string | null | undefined, selected: string) =>
  stored?.toLowerCase() === selected.toLowerCase();

/** Stores the selection, and restarts the app with it. The user is signed out, since the backend is another one. */
export async function applySelection({ country, env }: Selection) {
  const [storedCountry, storedEnv] = await readStoredValues();
  if (isSame(storedCountry, country) && isSame(storedEnv, env)) return;
  await saveValueToAsyncStorage(AsyncStorageKey.envType, env);
  await saveValueToAsyncStorage(AsyncStorageKey.envSelectedCountry, country);
  if (store.getState().userReducer.loggedInUser.userId) {
    // With this flag, the logout ends with a restart.
    UserManager.getInstance().setRNRestart(true);
    return beginLogoutProcess();
  }
  await persistor.flush();
  return restartApplication();
}
