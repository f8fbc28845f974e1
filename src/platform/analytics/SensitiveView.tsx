import { View } from 'react-native';

/** What is drawn inside it is masked in recordings. The SDK brings a view of its own for this. */
export const SensitiveView = View;
