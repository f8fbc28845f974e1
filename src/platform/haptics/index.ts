import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';
import { Platform, Vibration } from 'react-native';

/** A single strong vibration. */
export function pulse() {
  if (Platform.OS === 'ios') void impactAsync(ImpactFeedbackStyle.Heavy).catch(() => {});
  else Vibration.vibrate(100);
}

/** Two longer vibrations, for errors. */
export const warn = () => Vibration.vibrate([400, 200, 200, 400]);
