import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { MySettingsImages } from './MySettingsImages';

interface Props {
  title: string;
  value: string;
  errorMessage?: string;
  onChange: (value: string) => void;
  /** True for a new password: the phone may suggest one, and save it. */
  isNew?: boolean;
  /** Runs when the user presses the return key in the last field. */
  onSubmit?: () => void;
}

/** A password field. The text is hidden until the user presses the eye icon. */
export function PasswordField({ title, value, errorMessage, onChange, isNew, onSubmit }: Props) {
  const [isHidden, setIsHidden] = useState(true);
  const { text } = useTokenizedTheme();
  return (
    <FloatingInputText
      title={title}
      textValue={value}
      onChangeText={onChange}
      secureTextEntry={isHidden}
      isFromPassword={isNew}
      isError={!!errorMessage}
      errorMessage={errorMessage}
      onSubmitEditing={onSubmit}
      rightButtonVisible
      rightIcon={isHidden ? MySettingsImages.PASSWORD : MySettingsImages.VISIBLE_PASSWORD}
      rightIconStyle={{ tintColor: text.text_placeholder }}
      onPress={() => setIsHidden(!isHidden)}
      parentStyle={styles.field}
    />
  );
}

const styles = StyleSheet.create({ field: { marginTop: 8 } });
