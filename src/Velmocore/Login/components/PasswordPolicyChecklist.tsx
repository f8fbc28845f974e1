import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Graphic } from '@/common/components/images/Graphic';
import { LoginImages } from '@/common/pictures/loginImages';
import { useText } from '@/common/texts/text';
import { useTokenizedTheme } from '@/common/theme/tokenized';

/** What a password needs. The login service counts only these letters and digits, whatever the language. */
const rules = [
  ['length', 'LoginFlow.newPasswordCharacters', /[^]{8}/],
  ['uppercase', 'LoginFlow.newPasswordUpperCase', /[A-Z]/],
  ['lowercase', 'LoginFlow.newPasswordLowerCase', /[a-z]/],
  ['number', 'LoginFlow.newPasswordDigit', /[0-9]/],
  ['special', 'LoginFlow.newPasswordSpecial', /[!#$%^&()\-+={}[\]:;<>,.?/~@*_|\\`'"\s]/],
] as const;

/** Longer than a press takes: what is pressed below the list mustn't move up under the finger. */
const PRESS_MS = 200;

function useLeavingSlowly(isWanted: boolean) {
  const [isShown, setIsShown] = useState(isWanted);
  useEffect(() => {
    const timer = setTimeout(setIsShown, isWanted ? 0 : PRESS_MS, isWanted);
    return () => clearTimeout(timer);
  }, [isWanted]);
  return isWanted || isShown;
}

interface Props {
  password?: string;
  /** Whether the field above has the focus. */
  isFocused: boolean;
  /** Told at first, and whenever the password changes, whether it meets all rules. */
  checkIfPasswordValid: (isValid: boolean) => void;
}

/** The rules for a new password, with those that it meets already. It goes when there is nothing left to say. */
export function PasswordPolicyChecklist({ password = '', isFocused, checkIfPasswordValid }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const isValid = rules.every(([, , rule]) => rule.test(password));
  useEffect(() => checkIfPasswordValid(isValid), [password]);

  const isShown = useLeavingSlowly(isFocused || (!!password && !isValid));
  if (!isShown) return null;
  const open = isFocused || !password ? text.text_body : text.caution_action;
  return (
    <View style={styles.list}>
      {rules.map(([id, words, rule]) => {
        const isMet = rule.test(password);
        const color = isMet ? text.action : open;
        return (
          <View key={id} style={styles.line} accessible aria-checked={isMet}>
            <Graphic
              source={LoginImages.filledCheckedRadioIcon}
              style={[styles.check, { tintColor: color }]}
            />
            <Text style={[typography.content_regular, styles.words, { color }]}>{t(words)}</Text>
          </View>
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
