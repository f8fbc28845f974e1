import { manifest } from './manifest';
import type { Settings } from './types';

const toAbsoluteUrl = (address: string) => address.replace(/^(?=\/)/, globalThis.location?.origin ?? '');

/** The build's settings. URLs that begin with "/" are on the host of the page. */
export const settings = Object.fromEntries(
  Object.entries(manifest.extra).map(([name, value]) => [
    name,
    typeof value === 'string' ? toAbsoluteUrl(value) : value,
  ]),
) as Settings;
