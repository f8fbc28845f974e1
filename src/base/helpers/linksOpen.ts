import { Platform } from 'react-native';
import { showAlert } from '@/platform/alerts';
import { openAddress } from '@/platform/openAddress';
import { getLocalizedText } from '../texts/text';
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

const keepDigits = (text: string) => text.replace(/[^\d+]/g, '');

/** What can be between two digits. A bracket belongs to the number only if it contains nothing but digits, as in "(0)4". */
const gap = String.raw`(?:[^\p{L}\d\n+,،;:(]|\((?=\d+\)))*`;
/** What can be between the last digits. After "/" or " - ", another number begins. */
const smallGap = String.raw`\)?(?:[\p{Zs}\p{Cf}]*|[\p{Pd}.])`;
/** The calling code, or the 0 of numbers without it, such as "+971 (0)", "00966" and "0". */
const prefix = String.raw`(?:(?:(?:\+|00)${gap}\d{1,3}|971|966)(?:${gap}0)?|0)`;
/** Matches "800" with the digits after any gap, such as "800 - 2273", because 800 alone isn't a number. */
const tollFreeNumber = String.raw`800${gap}\d(?:${smallGap}\d){0,5}\d*`;
/** Matches numbers with a prefix, such as "04/400 0100", and others, such as "800 1234" and "998". */
const phoneNumbers = new RegExp(
  String.raw`${prefix}(?:${gap}\d){7}(?:${smallGap}\d)?\d*|${tollFreeNumber}|\+?\d(?:${smallGap}\d){0,8}\d*`,
  'gu',
);

/** Finds the first phone number in a text that staff have written, such as "Tel. 04 400 0100 ext. 12". */
function findPhoneNumber(text: string) {
  const plainText = convertArabicToEnglishNumbers(text)
    .replace(/\b24\/7\b/g, '')
    // In "800 CARE (2273)", the letters stand for the digits after them.
    .replace(/\b800[ -]?(?!ext)[a-z]+[ (-]*(?=[2-9]{3})/i, '800');
  const numbers = plainText.match(phoneNumbers)?.map(keepDigits) ?? [];
  // Short numbers may be something else, such as a room. In "800 DOCTOR", the digits alone reach nobody.
  return numbers.find(number => number.length > 6) ?? numbers.find(number => number !== '800') ?? '';
}

/** Opens the phone app with a number. Without `onFailure`, devices that can't make calls show the number. */
export async function openDielpad(number: PhoneNumber | null | undefined, onFailure?: OnFailure) {
  const { countryCode, contactNumber } =
    typeof number === 'object' ? (number ?? {}) : { countryCode: '', contactNumber: number };
  const phoneNumber = findPhoneNumber(String(contactNumber || ''));
  const hasCallingCode = /^(?:\+|00|9(?:71|66)\d{7})/.test(phoneNumber);
  const callingCode = hasCallingCode ? '' : keepDigits(String(countryCode ?? ''));
  // With a calling code, the 0 at the beginning of a number isn't dialled.
  const dialledNumber = (callingCode + phoneNumber).replace(/^(?:\+|00)?(971|966)0?(?=\d{7})/, '+$1');
  const isOpen = phoneNumber !== '' && (await openAddress(`tel:${dialledNumber}`));
  if (isOpen) return;
  if (onFailure) onFailure();
  else if (contactNumber) showAlert(getLocalizedText('PhoneCall.number', { number: contactNumber }));
}
