import { Platform } from 'react-native';
import { openAddress } from '@/platform/openAddress';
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

/** Opens the phone app with a number. */
export async function openDielpad(number: PhoneNumber | null | undefined, onFailure?: OnFailure) {
  const { countryCode = '', contactNumber = '' } =
    typeof number === 'object' ? (number ?? {}) : { contactNumber: number };
  // A calling code alone is no number.
  const text = contactNumber ? `${countryCode}${contactNumber}` : '';
  // Stars and hashes are commands for the phone network, and not part of a number.
  const digits = text.replace(/[^\d+]/g, '');
  const isOpen = digits !== '' && (await openAddress(`tel:${digits}`));
  if (!isOpen) onFailure?.();
}
