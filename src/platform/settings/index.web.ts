import Constants from 'expo-constants';
import type { Settings } from './types';

const built = Constants.expoConfig?.extra as Settings;
const here = (address: string) => address.replace(/^(?=\/)/, globalThis.location?.origin ?? '');

/** The build's settings; an address that begins with "/" lies on the page's own host. */
export const settings = Object.fromEntries(
  Object.entries(built).map(([name, value]) => [name, typeof value === 'string' ? here(value) : value]),
) as Settings;
