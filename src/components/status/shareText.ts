import { Share } from 'react-native';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast } from '@/server/network/toasts';

interface Shared {
  action: string;
  /** Where it went: only an iPhone says. */
  activityType?: string | null;
}

/** Offers a text to be sent on. Gives nothing when that can't be done, and then the person has been told. */
export async function shareText(message: string): Promise<Shared | undefined> {
  try {
    const answer: Shared | void = await Share.share({ message });
    // Browsers don't say where it went.
    return answer ?? { action: Share.sharedAction };
  } catch (error) {
    // They call it a failure, too, when somebody thinks better of it.
    if ((error as Error).name === 'AbortError') return { action: Share.dismissedAction };
    errorMessageToast(getLocalizedText('Share.notPossible'));
    return undefined;
  }
}
