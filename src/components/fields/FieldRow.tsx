import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Press } from '../buttons/Press';
import { joinLabels } from '../visibility/joinLabels';
import { useFieldErrorProps } from './fieldErrorContext';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Makes the whole row a button, for values that are selected elsewhere. */
  onPress?: () => void;
  disabled?: boolean;
  title?: string;
  value?: string;
  testID?: string;
  children: ReactNode;
}

/** The row that contains the value of a field. */
export function FieldRow({ style, onPress, disabled, title, value, testID, children }: Props) {
  const errorProps = useFieldErrorProps('button');
  return onPress ? (
    <Press
      {...errorProps}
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
