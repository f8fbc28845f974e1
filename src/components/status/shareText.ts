import { Share } from 'react-native';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast } from '@/server/network/toasts';

interface ShareResult {
  action: string;
  /** The app that the text was sent to. Only iPhones report it. */
  activityType?: string | null;
}

/** Opens the system's dialog to share a text. If that isn't possible, it shows a toast and returns undefined. */
export async function shareText(message: string): Promise<ShareResult | undefined> {
  try {
    const result: ShareResult | void = await Share.share({ message });
    // Browsers return nothing after a text was shared.
    return result ?? { action: Share.sharedAction };
  } catch (error) {
    // Browsers also throw an error if the user cancels.
    if ((error as Error).name === 'AbortError') return { action: Share.dismissedAction };
    errorMessageToast(getLocalizedText('Share.notPossible'));
    return undefined;
  }
}
