import { readEnvConfigFile } from '@/server/network/environment';
import { persistor, store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import {
  AsyncStorageKey,
  getValueFromAsyncStorage,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { restartApplication } from '@/platform/restart';
import { beginLogoutProcess } from '@/features/person/shared/beginLogoutProcess';

export interface Selection {
  country: string;
  env: string;
}

/** The environments of each country, as the last download of the test builds' document names them. */
export async function readEnvironments(): Promise<Record<string, string[]>> {
  const document = (await readEnvConfigFile('static_env_v1_envConfig.json')) ?? {};
  return Object.fromEntries(
    Object.entries(document).map(([country, sections]) => [country, Object.keys(sections ?? {})]),
  );
}

const readStored = () =>
  Promise.all([AsyncStorageKey.envSelectedCountry, AsyncStorageKey.envType].map(getValueFromAsyncStorage));

/** The country and environment in use. */
export async function readSelection(): Promise<Selection> {
  const [country, env] = await readStored();
  return { country: country ?? store.getState().userReducer.storedCountryCode ?? '', env: env ?? '' };
}

const isSame = (stored: string | null | undefined, chosen: string) =>
  stored?.toLowerCase() === chosen.toLowerCase();

/** Stores another choice and starts the application afresh with it. Nobody stays signed in at the former backend. */
export async function applySelection({ country, env }: Selection) {
  const [storedCountry, storedEnv] = await readStored();
  if (isSame(storedCountry, country) && isSame(storedEnv, env)) return;
  await saveValueToAsyncStorage(AsyncStorageKey.envType, env);
  await saveValueToAsyncStorage(AsyncStorageKey.envSelectedCountry, country);
  if (store.getState().userReducer.loggedInUser.userId) {
    // So marked, the logout ends in a restart.
    UserManager.getInstance().setRNRestart(true);
    return beginLogoutProcess();
  }
  await persistor.flush();
  return restartApplication();
}
