import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Press } from '../buttons/Press';
import { useFaultProps } from './fault';
import { joinLabels } from '../visibility/joinLabels';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Makes the whole row one button: its value is chosen elsewhere. */
  onPress?: () => void;
  disabled?: boolean;
  title?: string;
  value?: string;
  testID?: string;
  children: ReactNode;
}

/** Where a field's value stands. */
export function FieldRow({ style, onPress, disabled, title, value, testID, children }: Props) {
  const fault = useFaultProps('button');
  return onPress ? (
    <Press
      {...fault}
      style={style}
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={joinLabels(title, value)}
      testID={testID}
    >
      {children}
    </Press>
  ) : (
    <View style={style} testID={testID}>
      {children}
    </View>
  );
}
