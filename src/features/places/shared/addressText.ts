import type { SavedAddress } from '../data/addressDetails';

/** With the comma of the letters in which the address is written, whatever the language of the screen. */
function joined(...parts: (string | undefined)[]) {
  const given = parts.filter(Boolean);
  return given.join(/[\u0600-\u06ff]/.test(given.join('')) ? '، ' : ', ');
}

/** Flat, building and place in one text. */
export const showAddressDetails = ({ flatNumber, buildingName, formattedAddress }: SavedAddress) =>
  joined(flatNumber, buildingName, formattedAddress);

/** The same with what is nearby, for somebody who has to find the door. */
export const wholeAddress = (address: SavedAddress) =>
  joined(showAddressDetails(address), address.landmark?.trim());

/**
 * A written address, to be read on a screen. An Arabic one that begins with the Latin name of a building would otherwise
 * be laid out from the left, and its parts stand in the wrong order.
 */
export const withTextDirection = (address = '') =>
  /^\P{L}*[a-z].*[\u0620-\u064a]/iu.test(address) ? `\u200f${address}` : address;

export const addressLine = (address: SavedAddress) => withTextDirection(showAddressDetails(address));

/** The area as its people name it. */
export const areaAndCity = ({ areaName, cityName }: SavedAddress) =>
  areaName === cityName ? joined(areaName) : joined(areaName, cityName);
