/*
 * Draws a bordered box with an optional title, one bulleted row per benefit, an optional message
 * and a closing line about the terms. Apart from the translated closing line, the content comes
 * from `terms`, and a part whose value is missing is left out. With no `terms` at all, the box
 * therefore still appears with just its closing line. The title is built once and then placed
 * either above the box or as its first row.
 */
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { ProgrammeTerms } from '../data/loyalty';

interface Props {
  terms?: ProgrammeTerms;
  /** Shows the title above the box instead of inside it. */
  isTitleAbove?: boolean;
}

/** The benefits and the terms of the points programme. */
export function RedeemPointsContainer({ terms = {}, isTitleAbove }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `!!` turns a missing or empty title into `false`, which renders nothing. A bare empty string
  // would end up directly inside a View, and React Native accepts strings only inside a Text.
  const title = !!terms.defaultTitle && (
    <Text accessibilityRole="header" style={styles.title}>
      {terms.defaultTitle}
    </Text>
  );
  return (
    <View style={styles.whole}>
      {isTitleAbove && title}
      <View style={styles.box}>
        {!isTitleAbove && title}
        {terms.templates?.map((benefit, index) => (
          <View key={index} style={styles.benefit}>
            <View style={styles.dot} />
            <Text style={styles.text}>{preventLineBreaks(benefit)}</Text>
          </View>
        ))}
        {!!terms.templates?.length && <View style={styles.line} />}
        {!!terms.message && <Text style={styles.text}>{preventLineBreaks(terms.message)}</Text>}
        <Text style={styles.terms}>{t('LoyaltySecure.termsAndCondition')}</Text>
      </View>
    </View>
  );
}

/**
 * `flexShrink` on the text makes a long benefit wrap beside its dot; in a row it would otherwise
 * keep its full width and run out of the box.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12 },
    box: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    title: { ...typography.subhead_bold, color: text.text_heading },
    benefit: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: text.action },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    line: { height: 1, marginVertical: 4, backgroundColor: border.border_default },
    terms: { ...typography.footer_bold, color: text.text_body },
  });
