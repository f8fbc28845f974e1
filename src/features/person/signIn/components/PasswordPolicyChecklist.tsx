import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Graphic } from '@/components/images/Graphic';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { CommonImages } from '@/base/pictures/commonImages';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { passwordTraits } from '../../shared/passwordTraits';

const rules = [
  ['LoginFlow.newPasswordCharacters', passwordTraits.length],
  ['LoginFlow.newPasswordUpperCase', passwordTraits.capital],
  ['LoginFlow.newPasswordLowerCase', passwordTraits.small],
  ['LoginFlow.newPasswordDigit', passwordTraits.digit],
  ['LoginFlow.newPasswordSpecial', passwordTraits.sign],
] as const;

/**
 * The list stays a little longer than a press takes: if it went at once, the button below would move away under the
 * finger.
 */
const PRESS_MS = 200;

function useLeavingSlowly(isWanted: boolean) {
  const [isShown, setIsShown] = useState(isWanted);
  if (isWanted && !isShown) setIsShown(true);
  useEffect(() => {
    if (isWanted) return;
    const timer = setTimeout(setIsShown, PRESS_MS, false);
    return () => clearTimeout(timer);
  }, [isWanted]);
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
 * The rules for a new password, with those that are met marked. The list is hidden when the field is left, unless a
 * rule isn't met.
 */
export function PasswordPolicyChecklist({ password = '', isFocused, checkIfPasswordValid }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const isValid = rules.every(([, rule]) => rule.test(password));
  useEffect(() => checkIfPasswordValid(isValid), [password]);

  const isShown = useLeavingSlowly(isFocused || (!!password && !isValid));
  if (!isShown) return null;
  const open = isFocused || !password ? text.text_body : text.caution_action;
  return (
    <View style={styles.list}>
      {rules.map(([words, rule]) => {
        const isMet = rule.test(password);
        const color = isMet ? text.action : open;
        return (
          <ScreenReaderText
            key={words}
            text={isMet ? `${t(words)}: ${t('Field.ruleMet')}` : t(words)}
            style={styles.line}
          >
            <Graphic
              source={isMet ? LoginImages.filledCheckedRadioIcon : CommonImages.RADIO_UNSELECT}
              style={[styles.check, { tintColor: color }]}
            />
            <Text style={[typography.content_regular, styles.words, { color }]}>{t(words)}</Text>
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
