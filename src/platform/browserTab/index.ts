import { openBrowserAsync } from 'expo-web-browser';
import { openAddress } from '../openAddress';

/**
 * Opens somebody else's page in a tab of the phone's browser, over the application. There it asks for the camera and the
 * microphone itself: a page in the application may use what was allowed for a video call.
 */
export async function openBrowserTab(address: string): Promise<void> {
  // Not every phone has a browser with tabs for others.
  await openBrowserAsync(address).catch(() => openAddress(address));
}
