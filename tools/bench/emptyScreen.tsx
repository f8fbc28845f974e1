/*
 * A single text that calls `onBack` when pressed, which `emptyApplication.tsx` imports lazily.
 */
import { Text } from 'react-native';

export const EmptyScreen = ({ onBack }: { onBack: () => void }) => (
  <Text testID="next screen" onPress={onBack}>
    Nothing here either
  </Text>
);
