import { Linking } from 'react-native';

/** Hands an address to the device: a web page, a phone number, a map. False when nothing there opens it. */
export async function openAddress(address: string): Promise<boolean> {
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    return false;
  }
}
