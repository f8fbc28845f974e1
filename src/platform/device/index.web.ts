import { randomUUID } from '../crypto';
import { manifest } from '../settings/manifest';
import { plainStorage } from '../storage';
import type { Device } from './types';

const noop = () => {};

/** If the browser's storage is full or blocked, each run gets a new id. */
async function readOrCreateId() {
  const stored = await plainStorage.get('installation').catch(noop);
  if (stored) return stored;
  const id = randomUUID();
  await plainStorage.set('installation', id).catch(noop);
  return id;
}

let id: Promise<string> | undefined;

/**
 * The server only knows phones, so a browser presents itself as an Android phone. These need no native push service.
 */
export const device: Device = {
  id: () => (id ??= readOrCreateId()),
  platform: 'android',
  version: manifest.version,
  buildNumber: '1',
};
