import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';
import { Platform, Vibration } from 'react-native';

/** One strong tap that the hand feels. */
export function pulse() {
  if (Platform.OS === 'ios') void impactAsync(ImpactFeedbackStyle.Heavy).catch(() => {});
  else Vibration.vibrate(100);
}

/** Something has gone wrong: twice, and longer. */
export const warn = () => Vibration.vibrate([400, 200, 200, 400]);
