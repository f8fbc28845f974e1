import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { passwordPatterns } from '../../shared/passwordPatterns';

const rules = [
  ['LoginFlow.newPasswordCharacters', passwordPatterns.length],
  ['LoginFlow.newPasswordUpperCase', passwordPatterns.capital],
  ['LoginFlow.newPasswordLowerCase', passwordPatterns.small],
  ['LoginFlow.newPasswordDigit', passwordPatterns.digit],
  ['LoginFlow.newPasswordSpecial', passwordPatterns.sign],
] as const;

/**
 * The list is hidden a little later than a press takes. Otherwise the button below would move away under the finger.
 */
const PRESS_MS = 200;

function useDelayedHiding(isNeeded: boolean) {
  const [isShown, setIsShown] = useState(isNeeded);
  if (isNeeded && !isShown) setIsShown(true);
  useEffect(() => {
    if (isNeeded) return;
    const timer = setTimeout(setIsShown, PRESS_MS, false);
    return () => clearTimeout(timer);
  }, [isNeeded]);
  return isShown;
}

interface Props {
  password?: string;
  /** Whether the field above has the focus. */
  isFocused: boolean;
  /** Called at first and on every change of the password, with whether it meets all rules. */
  checkIfPasswordValid: (isValid: boolean) => void;
}

/**
 * Lists the rules for a new password, and marks those that the password meets. When the user leaves the field, the list
 * is hidden, unless a rule isn't met.
 */
export function PasswordPolicyChecklist({ password = '', isFocused, checkIfPasswordValid }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const isValid = rules.every(([, rule]) => rule.test(password));
  useEffect(() => checkIfPasswordValid(isValid), [password]);

  const isShown = useDelayedHiding(isFocused || (!!password && !isValid));
  if (!isShown) return null;
  const unmetColor = isFocused || !password ? text.text_body : text.caution_action;
  return (
    <View style={styles.list}>
      {rules.map(([textKey, rule]) => {
        const isMet = rule.test(password);
        const color = isMet ? text.action : unmetColor;
        return (
          <ScreenReaderText
            key={textKey}
            text={isMet ? `${t(textKey)}: ${t('Field.ruleMet')}` : t(textKey)}
            style={styles.line}
          >
            <Graphic
              source={isMet ? LoginImages.filledCheckedRadioIcon : CommonImages.RADIO_UNSELECT}
              style={[styles.check, { tintColor: color }]}
            />
            <Text style={[typography.content_regular, styles.words, { color }]}>{t(textKey)}</Text>
          </ScreenReaderText>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  check: { width: 16, height: 16 },
  words: { flexShrink: 1 },
});
