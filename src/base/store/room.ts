import type { TextFile } from '@/platform/storage/types';

/**
 * Writes a text and says whether it is on the device for good. When that is full, cached answers make room for session
 * and preferences, the largest first. What finds none outlives a restart at least, where the device can hold it.
 */
export function save(file: TextFile, name: string, text: string, isVital: (name: string) => boolean) {
  const fits = () => {
    try {
      file.set(name, text);
      return true;
    } catch {
      return false;
    }
  };
  if (fits()) return true;
  if (!isVital(name)) {
    // The old entry is removed too: after a restart it would replace newer data.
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
      return fits();
    });
  if (!hasRoom) file.hold?.(name, text);
  return hasRoom;
}
