import type { TextFile } from '@/platform/storage/types';

/**
 * Stores a text and returns whether it is stored permanently. If the device is full, cached answers are deleted to make
 * room for the session and the preferences, the largest first. If there is still no room, the text at least survives a
 * restart of the app, on devices that support this.
 */
export function saveOrMakeRoom(
  file: TextFile,
  name: string,
  text: string,
  isVital: (name: string) => boolean,
) {
  const trySaving = () => {
    try {
      file.set(name, text);
      return true;
    } catch {
      return false;
    }
  };
  if (trySaving()) return true;
  if (!isVital(name)) {
    // Remove the old entry too: after a restart it would replace newer data.
    file.remove(name);
    return false;
  }
  const hasRoom = file
    .keys()
    .map(key => ({ key, size: file.get(key)?.length ?? 0 }))
    .sort((a, b) => b.size - a.size)
    .some(({ key }) => {
      if (isVital(key)) return false;
      file.remove(key);
      return trySaving();
    });
  if (!hasRoom) file.hold?.(name, text);
  return hasRoom;
}
