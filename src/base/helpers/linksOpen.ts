import { Platform } from 'react-native';
import { openAddress } from '@/platform/openAddress';
import { convertArabicToEnglishNumbers } from './digits';
import { isValidUrl } from './links';

type OnFailure = () => void;

/** Opens a page outside the app. Returns false if the text isn't a web address, or can't be opened. */
export const openWebAddress = async (address?: string | null) =>
  isValidUrl(address) && (await openAddress(address));

interface Coordinates {
  latitude: number | string;
  longitude: number | string;
}

const getMapUrl = {
  ios: (coordinates: string, label: string) => `maps:0,0?q=${label}@${coordinates}`,
  android: (coordinates: string, label: string) => `geo:0,0?q=${coordinates}(${label})`,
  browser: (coordinates: string) => `https://www.google.com/maps/search/?api=1&query=${coordinates}`,
};

/** Opens the device's map app at a location. */
export async function openDefaultMap(
  location: Coordinates | null | undefined,
  label?: string,
  onFailure?: OnFailure,
) {
  const coordinates = [location?.latitude, location?.longitude].map(coordinate =>
    parseFloat(String(coordinate)),
  );
  const system = Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : 'browser';
  // Brackets would end the label in a map URL, and `encodeURIComponent` doesn't encode them.
  const encodedLabel = encodeURIComponent(label ?? '').replace(/[()]/g, bracket =>
    bracket === '(' ? '%28' : '%29',
  );
  const isOpen =
    coordinates.every(Number.isFinite) &&
    (await openAddress(getMapUrl[system](coordinates.join(','), encodedLabel)));
  if (!isOpen) onFailure?.();
}

type PhoneNumber = string | number | { countryCode?: string | number; contactNumber?: string | number };

/** What can be between the first digits of a number. Letters, commas, colons and new lines separate numbers. */
const gap = String.raw`[^\p{L}\d\n+,،;:]*`;
/** What can be before its last digits. After "/", "(" or " - ", something else begins. */
const smallGap = String.raw`\)?[ \u00a0.-]?`;
/**
 * Matches numbers such as "+971 (0)4 400 0100" and "04/400 0100". In the Emirates and Saudi Arabia, at least eight digits
 * follow the calling code or the 0. What follows after a gap is an extension or another number.
 */
const localNumber = String.raw`(?:(?:\+|00)?(?:971|966)(?:${gap}0)?|0(?!0))(?:${gap}\d){8}\d*`;
/** Matches numbers such as "800 1234" and "+44 20 7946 0958", whose length varies. */
const otherNumber = String.raw`\+?\d(?:${gap}\d){6}(?:${smallGap}\d)*`;
const longNumber = new RegExp(`${localNumber}|${otherNumber}`, 'u');
/** Matches numbers such as "998" and "800 342". */
const shortNumber = new RegExp(String.raw`\d(?:${smallGap}\d)*`);

const keepDigits = (text: string) => text.replace(/[^\d+]/g, '');

/** Finds the first phone number in a text that staff have written, such as "Tel. 04 400 0100 ext. 12". */
function findPhoneNumber(text: string) {
  const latinText = convertArabicToEnglishNumbers(text);
  // In "800-CARE (800 2273)", the first digits aren't a number.
  const match = longNumber.exec(latinText) ?? shortNumber.exec(latinText);
  return keepDigits(match?.[0] ?? '');
}

/** Opens the phone app with a number. */
export async function openDielpad(number: PhoneNumber | null | undefined, onFailure?: OnFailure) {
  const { countryCode, contactNumber } =
    typeof number === 'object' ? (number ?? {}) : { countryCode: '', contactNumber: number };
  const phoneNumber = findPhoneNumber(String(contactNumber || ''));
  const hasCallingCode = /^(?:\+|00|9(?:71|66)\d{7})/.test(phoneNumber);
  const callingCode = hasCallingCode ? '' : keepDigits(String(countryCode ?? ''));
  // With a calling code, the 0 at the beginning of a number isn't dialled.
  const dialledNumber = (callingCode + phoneNumber).replace(/^(?:\+|00)?(971|966)0?(?=\d{7})/, '+$1');
  const isOpen = phoneNumber !== '' && (await openAddress(`tel:${dialledNumber}`));
  if (!isOpen) onFailure?.();
}
