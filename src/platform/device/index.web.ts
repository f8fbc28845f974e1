import { randomUUID } from '../crypto';
import { manifest } from '../settings/manifest';
import { plainStorage } from '../storage';
import type { Device } from './types';

const ignore = () => {};

/** A browser whose storage is full or closed to the page has a new id in each run. */
async function readOrMakeId() {
  const stored = await plainStorage.get('installation').catch(ignore);
  if (stored) return stored;
  const id = randomUUID();
  await plainStorage.set('installation', id).catch(ignore);
  return id;
}

let id: Promise<string> | undefined;

/** A browser stands in for a phone of the kind that needs no native push service. */
export const device: Device = {
  id: () => (id ??= readOrMakeId()),
  platform: 'android',
  version: manifest.version,
  buildNumber: '1',
};
