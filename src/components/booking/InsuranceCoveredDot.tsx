import { View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  isOnColour?: boolean;
  testID?: string;
}

/** A dot that marks the times covered by the patient's insurance. */
export function InsuranceCoveredDot({ isOnColour, testID }: Props) {
  const { surface, text } = useTokenizedTheme();
  const backgroundColor = isOnColour ? text.button_action : surface.surface_primary;
  return <View testID={testID} style={{ width: 5, height: 5, borderRadius: 3, backgroundColor }} />;
}
