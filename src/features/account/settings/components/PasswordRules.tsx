/*
 * Checks the password against each entry of passwordRules on every render and shows the result
 * twice: as a strength bar with a label, and as a list with a mark for each rule. Nothing is
 * stored, so the display follows the password prop directly. The number of met rules selects the
 * label and the colour from getValidationStyle.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { LiveView } from '@/components/visibility/LiveView';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { passwordRules } from '../logic/passwordRules';
import { MySettingsImages } from './MySettingsImages';

/** The requirements for a new password, and which of them this one meets. */
export function PasswordRules({ password }: { password: string }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  // Replaces each rule's test function by its result for this password. From here on, isMet is a
  // boolean.
  const rules = passwordRules.map(([text, isMet]) => ({ text, isMet: isMet(password) }));
  const metCount = rules.filter(({ isMet }) => isMet).length;
  // The count is used as an index, so the table needs one entry more than there are rules: four
  // rules give counts from 0 to 4. Whoever adds a rule must add an entry too, as the exclamation
  // mark hides a missing one from the type check. For example, "Abcdefg12" has no sign and meets
  // three rules, which selects strength3 in gold.
  const { text, colour } = getValidationStyle(theme)[metCount]!;

  // The bar's two parts share its width by their flex values: with three of four rules met, 42 of
  // the 56 points are coloured. An empty password shows no strength at all, only the rules. The
  // text of a rule is also its key in the list, so two rules can't share a text.
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <Text style={styles.label}>{t('ChangePassword.label')}</Text>
        {!!password && (
          <LiveView style={styles.strength}>
            <View style={styles.bar}>
              <View style={{ flex: metCount, backgroundColor: colour }} />
              <View style={{ flex: rules.length - metCount }} />
            </View>
            <Text style={[styles.status, { color: colour }]}>{t(text)}</Text>
          </LiveView>
        )}
      </View>
      {rules.map(rule => (
        <ScreenReaderText
          key={rule.text}
          text={rule.isMet ? `${t(rule.text)}: ${t('Field.ruleMet')}` : t(rule.text)}
          style={styles.row}
        >
          <Graphic
            source={rule.isMet ? MySettingsImages.VALID_CHECK : MySettingsImages.INVALID_CHECK}
            style={[styles.mark, rule.isMet && styles.validMark]}
          />
          <Text style={[styles.rule, rule.isMet && styles.validRule]}>{t(rule.text)}</Text>
        </ScreenReaderText>
      ))}
    </View>
  );
}

/** The label and the colour for each number of met rules. */
const getValidationStyle = ({ colors, text }: TokenizedTheme) =>
  [
    { text: 'ChangePassword.strength0', colour: text.caution_action },
    { text: 'ChangePassword.strength1', colour: text.caution_action },
    { text: 'ChangePassword.strength2', colour: colors.gold_500 },
    { text: 'ChangePassword.strength3', colour: colors.gold_500 },
    { text: 'ChangePassword.strength4', colour: colors.status_success_500 },
  ] as const;

/**
 * The bar's own background is visible where the uncoloured part lies, and overflow cuts the
 * coloured part to the rounded corners.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { gap: 8, marginTop: 16, padding: 16, borderRadius: 12, backgroundColor: surface.page_background },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    label: { ...typography.content_bold, flex: 1, color: text.text_heading },
    strength: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    bar: {
      width: 56,
      height: 6,
      flexDirection: 'row',
      borderRadius: 3,
      overflow: 'hidden',
      backgroundColor: border.border_default,
    },
    status: typography.footer_bold,
    mark: { width: 18, height: 18, tintColor: text.text_placeholder },
    validMark: { tintColor: colors.status_success_500 },
    rule: { ...typography.content_regular, flex: 1, color: text.text_body },
    validRule: { color: colors.status_success_500 },
  });
