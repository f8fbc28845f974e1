import { manifest } from './manifest';
import type { Settings } from './types';

const here = (address: string) => address.replace(/^(?=\/)/, globalThis.location?.origin ?? '');

/** The build's settings; an address that begins with "/" lies on the page's own host. */
export const settings = Object.fromEntries(
  Object.entries(manifest.extra).map(([name, value]) => [
    name,
    typeof value === 'string' ? here(value) : value,
  ]),
) as Settings;
