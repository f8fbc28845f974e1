/** The versions that the server still supports, and the pages with newer ones. */
export interface AppUpdateRecord {
  /** The oldest supported version, such as "5.2.0". */
  minVersion?: string;
  /** One more version that is no longer supported, however new it is. */
  specificVersion?: string;
  appStoreUrl?: string;
  playStoreUrl?: string;
}

/** Parts that aren't numbers count as 0. */
const toNumbers = (version: string) => version.split('.').map(part => Number(part) || 0);

/** 1 if the installed version is older than the minimum, otherwise 0. */
function compareVersions(installed: string, minimum: string): 0 | 1 {
  const [installedParts, minimumParts] = [toNumbers(installed), toNumbers(minimum)];
  for (let index = 0; index < Math.max(installedParts.length, minimumParts.length); index++) {
    const difference = (installedParts[index] ?? 0) - (minimumParts[index] ?? 0);
    if (difference) return difference < 0 ? 1 : 0;
  }
  return 0;
}

/** If the app's version is unknown, the user can continue. */
export const isUpdateForced = (installed: string, { minVersion, specificVersion }: AppUpdateRecord) =>
  installed !== '' &&
  (compareVersions(installed, String(minVersion ?? '')) === 1 || installed === specificVersion);
