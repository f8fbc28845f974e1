import { Linking } from 'react-native';

/** Stars and hashes are commands to the phone network: a link with them could divert somebody's calls. */
function withoutCommands(address: string) {
  if (!/^tel:/i.test(address)) return address;
  let number = address;
  // However often they were encoded.
  while (/%(?:25|2a|23)/i.test(number))
    number = number.replace(/%(25|2a|23)/gi, (_, code: string) => String.fromCharCode(parseInt(code, 16)));
  return number.replace(/[*#]/g, '');
}

/** Hands an address to the device: a web page, a phone number, a map. False when nothing there opens it. */
export async function openAddress(address: string): Promise<boolean> {
  try {
    await Linking.openURL(withoutCommands(address));
    return true;
  } catch {
    return false;
  }
}
