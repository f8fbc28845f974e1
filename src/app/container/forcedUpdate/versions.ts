/** Which versions the server still serves, and where newer ones are to be had. */
export interface AppUpdateRecord {
  /** The oldest one, such as "5.2.0". */
  minVersion?: string;
  /** A single one that has to go, whatever its age. */
  specificVersion?: string;
  appStoreUrl?: string;
  playStoreUrl?: string;
}

/** Whatever isn't a number counts as 0. */
const numbersOf = (version: string) => version.split('.').map(part => Number(part) || 0);

/** 1 when the installed version is older than the minimum, else 0. */
function compareVersions(installed: string, minimum: string): 0 | 1 {
  const [own, least] = [numbersOf(installed), numbersOf(minimum)];
  for (let place = 0; place < Math.max(own.length, least.length); place++) {
    const difference = (own[place] ?? 0) - (least[place] ?? 0);
    if (difference) return difference < 0 ? 1 : 0;
  }
  return 0;
}

/** Nobody is shut out by a version that couldn't be read. */
export const isUpdateForced = (installed: string, { minVersion, specificVersion }: AppUpdateRecord) =>
  installed !== '' &&
  (compareVersions(installed, String(minVersion ?? '')) === 1 || installed === specificVersion);
