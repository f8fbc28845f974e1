import { openBrowserAsync } from 'expo-web-browser';
import { openAddress } from '../openAddress';

/**
 * iPhones encode an address with Arabic letters again, which would turn "%20" into "%2520". A half of an emoji can't be
 * encoded, so it stays.
 */
const encodeLetters = (address: string) =>
  address.replace(/[^\x21-\x7e\ud800-\udfff]+/gu, encodeURIComponent);

/**
 * Opens an external page in a tab of the phone's browser, above the app. The browser itself asks the user for access to
 * the camera and the microphone. A page inside the app could use the access that the user has allowed for video calls.
 */
export async function openBrowserTab(address: string): Promise<void> {
  // Not all phones have a browser that can show a tab above another app.
  await openBrowserAsync(encodeLetters(address)).catch(() => openAddress(address));
}
