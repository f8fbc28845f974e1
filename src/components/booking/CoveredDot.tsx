/*
 * Draws a small round dot and picks its colour by whether it lies on a coloured background.
 */
import { View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  isOnColour?: boolean;
  testID?: string;
}

/** Marks times that the patient's insurance covers. */
export function CoveredDot({ isOnColour, testID }: Props) {
  const { surface, text } = useTokenizedTheme();
  const backgroundColor = isOnColour ? text.button_action : surface.surface_primary;
  // A radius above half of the width gives a full circle.
  return <View testID={testID} style={{ width: 5, height: 5, borderRadius: 3, backgroundColor }} />;
}
