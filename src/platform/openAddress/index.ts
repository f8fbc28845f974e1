import { Linking } from 'react-native';
import { openedPage } from '../openedPage';

/**
 * Removes stars and hashes from phone numbers: they are commands for the phone network, and could redirect the user's
 * calls.
 */
function withoutCommands(address: string) {
  if (!/^tel:/i.test(address)) return address;
  let number = address;
  // These characters may have been encoded several times.
  while (/%(?:25|2a|23)/i.test(number))
    number = number.replace(/%(25|2a|23)/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)));
  return number.replace(/[*#]/g, '');
}

/**
 * Opens a URL with the device: a web page, a phone number or a map. Resolves to false if no app can open it. In a
 * browser, the app's own URL would start the app in another tab, which would open this URL again, and so on.
 */
export async function openAddress(address: string): Promise<boolean> {
  if (address === openedPage) return true;
  try {
    await Linking.openURL(withoutCommands(address));
    return true;
  } catch {
    return false;
  }
}
