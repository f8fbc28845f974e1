/*
 * Makes the entries for the country picker from a short list of codes, with names from `Intl` and
 * drawn flags, so nothing has to be loaded.
 */
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';

const codes =
  'AE 971 SA 966 BH 973 BD 880 CA 1 EG 20 FR 33 DE 49 IN 91 ID 62 IQ 964 IE 353 JO 962 KW 965 LB 961 MA 212 ' +
  'NP 977 NL 31 OM 968 PK 92 PS 970 PH 63 QA 974 ZA 27 ES 34 LK 94 SD 249 SY 963 TN 216 TR 90 GB 44 US 1 YE 967';

const getDisplayNames = (language: string) => new Intl.DisplayNames([language], { type: 'region' });
const [english, arabic] = [getDisplayNames('en'), getDisplayNames('ar')];

/** A made-up flag of three stripes, in other colours for each country. */
const flag = (index: number) => {
  // The hues are 120 degrees apart: index 1 gives 47, 167 and 287, at heights 0, 6 and 12.
  const stripes = [0, 1, 2].map(
    stripe => `<path fill="hsl(${(index * 47 + stripe * 120) % 360} 60% 45%)" d="M0 ${stripe * 6}h26v6H0z"/>`,
  );
  return `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 26 18">${stripes.join('')}</svg>`)}`;
};

/**
 * The ids follow the position, so a country inserted in the middle renumbers the later ones. The
 * calling code isn't unique: CA and US both have +1.
 */
export const countries: CountryPickerEntry[] = [...codes.matchAll(/(\w\w) (\d+)/g)].map(
  ([, country, code], index) => ({
    countryId: index + 1,
    countryCode: `+${code}`,
    flag: flag(index),
    en: english.of(country!),
    ar: arabic.of(country!),
  }),
);
