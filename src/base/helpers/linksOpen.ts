import { Platform } from 'react-native';
import { openAddress } from '@/platform/openAddress';
import { isValidUrl } from './links';

type OnFailure = () => void;

/** Opens a page outside the application; false for anything but a web address. */
export const openWebAddress = async (address?: string | null) =>
  isValidUrl(address) && (await openAddress(address));

interface Place {
  latitude: number | string;
  longitude: number | string;
}

const mapAddress = {
  ios: (at: string, label: string) => `maps:0,0?q=${label}@${at}`,
  android: (at: string, label: string) => `geo:0,0?q=${at}(${label})`,
  browser: (at: string) => `https://www.google.com/maps/search/?api=1&query=${at}`,
};

/** Opens the device's map at a place. */
export async function openDefaultMap(
  location: Place | null | undefined,
  label?: string,
  onFailure?: OnFailure,
) {
  const at = [location?.latitude, location?.longitude].map(side => parseFloat(String(side)));
  const system = Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : 'browser';
  // Brackets end the label of a map address, and the usual encoding leaves them as they are.
  const name = encodeURIComponent(label ?? '').replace(/[()]/g, bracket => (bracket === '(' ? '%28' : '%29'));
  const opened = at.every(Number.isFinite) && (await openAddress(mapAddress[system](at.join(','), name)));
  if (!opened) onFailure?.();
}

type PhoneNumber = string | number | { countryCode?: string | number; contactNumber?: string | number };

/** Opens the dialler with a number. */
export async function openDielpad(number: PhoneNumber | null | undefined, onFailure?: OnFailure) {
  const written =
    typeof number === 'object'
      ? `${number?.countryCode ?? ''}${number?.contactNumber ?? ''}`
      : String(number ?? '');
  // Stars and hashes are commands to the phone network, not numbers.
  const digits = written.replace(/[^\d+]/g, '');
  const opened = digits !== '' && (await openAddress(`tel:${digits}`));
  if (!opened) onFailure?.();
}
