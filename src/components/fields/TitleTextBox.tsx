import { useEffect, useState } from 'react';
import {
  Keyboard,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextInputInstance,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic, type ImageSource } from '../images/Graphic';
import { InputText } from './InputText';
import { TitleTip } from './TitleTip';

interface Props {
  title?: string;
  /** A smaller text after the title. */
  secondaryTitle?: string;
  titleIcon?: ImageSource;
  /** Turns the icon into a button that explains the title. */
  tooltip?: boolean;
  tooltipText?: string;
  /** Shown in bold before `tooltipText`. */
  tooltipTextBold?: string;
  placeholderText?: string;
  textValue?: string;
  onChangeText?: (text: string) => void;
  onSubmitEditing?: () => void;
  onBlur?: () => void;
  inputRef?: (input: TextInputInstance | null) => void;
  /** The error message. */
  error?: string;
  errorIcon?: ImageSource;
  additionalParamsForTextInput?: TextInputProps;
  containerStyles?: StyleProp<ViewStyle>;
}

function useKeyboardShown() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => listeners.forEach(listener => listener.remove());
  }, []);
  return isShown;
}

/** A text field with a box. Its title can have an explanation, and the return key focuses the next field. */
export function TitleTextBox({ title, titleIcon, error, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  // There is no space for the explanation while the keyboard is open.
  const canExplain = !useKeyboardShown() && rest.tooltip;

  return (
    <InputText
      title={title}
      label={
        <View style={styles.titleRow}>
          <Text style={styles.title}>{title}</Text>
          {titleIcon && canExplain ? (
            <TitleTip
              icon={titleIcon}
              title={title}
              text={rest.tooltipText}
              boldText={rest.tooltipTextBold}
            />
          ) : (
            <Graphic source={titleIcon} style={styles.icon} />
          )}
        </View>
      }
      secondaryTitle={rest.secondaryTitle}
      customSecondaryTitleStyle={styles.secondaryTitle}
      placeholder={rest.placeholderText}
      customPlaceholderStyle={!!error && styles.dark}
      textValue={rest.textValue}
      onChangeText={rest.onChangeText}
      onBlur={rest.onBlur}
      getInputRef={rest.inputRef}
      isError={!!error}
      errorMessage={error}
      errorIcon={rest.errorIcon ?? CommonImages.IC_INFO}
      parentStyle={rest.containerStyles}
      inputProps={{
        returnKeyType: 'next',
        submitBehavior: 'submit',
        onSubmitEditing: () => rest.onSubmitEditing?.(),
        ...rest.additionalParamsForTextInput,
      }}
    />
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    titleRow: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 8 },
    title: { ...typography.subhead_medium, flexShrink: 1, color: text.text_heading },
    dark: { color: text.text_heading },
    secondaryTitle: { color: text.text_placeholder },
    icon: { width: 18, height: 18 },
  });
