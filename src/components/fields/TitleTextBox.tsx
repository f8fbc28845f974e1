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
  /** Smaller, after the title. */
  secondaryTitle?: string;
  titleIcon?: ImageSource;
  /** Makes a button of the icon, which explains the title. */
  tooltip?: boolean;
  tooltipText?: string;
  /** Stands before it. */
  tooltipTextBold?: string;
  placeholderText?: string;
  textValue?: string;
  onChangeText?: (text: string) => void;
  onSubmitEditing?: () => void;
  onBlur?: () => void;
  inputRef?: (input: TextInputInstance | null) => void;
  /** What is wrong with the text. */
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

/** A text in a box, under a title that can explain itself. The return key leads on to the next one. */
export function TitleTextBox({ title, titleIcon, error, ...given }: Props) {
  const styles = Styles(useTokenizedTheme());
  // Over a keyboard there is no room for the explanation.
  const explains = !useKeyboardShown() && given.tooltip;

  return (
    <InputText
      title={title}
      label={
        <View style={styles.titleRow}>
          <Text style={styles.title}>{title}</Text>
          {titleIcon && explains ? (
            <TitleTip
              icon={titleIcon}
              title={title}
              text={given.tooltipText}
              boldText={given.tooltipTextBold}
            />
          ) : (
            <Graphic source={titleIcon} style={styles.icon} />
          )}
        </View>
      }
      secondaryTitle={given.secondaryTitle}
      customSecondaryTitleStyle={styles.secondaryTitle}
      placeholder={given.placeholderText}
      customPlaceholderStyle={!!error && styles.dark}
      textValue={given.textValue}
      onChangeText={given.onChangeText}
      onBlur={given.onBlur}
      getInputRef={given.inputRef}
      isError={!!error}
      errorMessage={error}
      errorIcon={given.errorIcon ?? CommonImages.IC_INFO}
      parentStyle={given.containerStyles}
      inputProps={{
        returnKeyType: 'next',
        submitBehavior: 'submit',
        onSubmitEditing: () => given.onSubmitEditing?.(),
        ...given.additionalParamsForTextInput,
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
