import type { SavedAddress } from '../data/addressDetails';

/**
 * Whether an address is written in Arabic, whatever the language of the app. Buildings and streets may have names in the
 * other language, so only the end of the address counts. If an English landmark follows, the Arabic commas or the country
 * show that the address is Arabic.
 */
const isArabic = (address: string) =>
  /[\u0620-\u064a]\P{L}*$|(?:،|السعودية|العربية المتحدة)[^,]*$/u.test(address);

function joinParts(...parts: (string | undefined)[]) {
  const texts = parts.filter(Boolean);
  return texts.join(isArabic(texts.join(' ')) ? '، ' : ', ');
}

/** Flat, building and place in one text. */
export const showAddressDetails = ({ flatNumber, buildingName, formattedAddress }: SavedAddress) =>
  joinParts(flatNumber, buildingName, formattedAddress);

/** The address with its landmark, for people who have to find the door. */
export const fullAddress = (address: SavedAddress) =>
  joinParts(showAddressDetails(address), address.landmark?.trim());

/**
 * Prepares an address for the screen. If an Arabic address begins with the Latin name of a building, the phone would
 * treat the whole text as left-to-right and show its parts in the wrong order.
 */
export const withTextDirection = (address = '') =>
  /^\P{L}*[a-z]/iu.test(address) && isArabic(address) ? `\u200f${address}` : address;

export const addressLine = (address: SavedAddress) => withTextDirection(showAddressDetails(address));

/** The area and its city. If both have the same name, it is written once. */
export const areaAndCity = ({ areaName, cityName }: SavedAddress) =>
  areaName === cityName ? joinParts(areaName) : joinParts(areaName, cityName);
