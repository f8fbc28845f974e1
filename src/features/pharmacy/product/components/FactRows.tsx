/*
 * Lays out product facts as rows of two columns, label and value, and leaves the cutting and
 * expanding of the list to ExpandableList. At first 5 rows are visible.
 */
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import type { ProductFact } from '../../data/types';
import { ExpandableList } from './ExpandableList';

const ids = ProductAutomationIds.HIGHLIGHTS;

/** Facts about a product, each with its label. */
export function FactRows({ title, facts }: { title: string; facts: readonly ProductFact[] }) {
  // The label is the row's key, so it should be unique within facts. A row is marked accessible so
  // that a screen reader takes label and value together. String covers values that are not text,
  // such as a number.
  const styles = Styles(useTokenizedTheme());
  return (
    <ExpandableList
      title={title}
      items={facts}
      initialCount={5}
      renderItem={({ attributeLabel = '', label = '' }, index) => (
        <View key={attributeLabel} accessible style={[styles.row, index > 0 && styles.divided]}>
          <Text numberOfLines={2} style={styles.name} {...renderAutomationIDs(ids.NAME)}>
            {preventLineBreaks(attributeLabel)}
          </Text>
          <Text style={styles.value} {...renderAutomationIDs(ids.VALUE)}>
            {preventLineBreaks(String(label))}
          </Text>
        </View>
      )}
    />
  );
}

/**
 * Both columns have flex 1 and so share the width equally: a row of 300 gives each 144 after the
 * gap of 12. The divider is a top border that the first row goes without, so lines appear only
 * between rows.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12, paddingVertical: 12 },
    divided: { borderTopWidth: 1, borderTopColor: border.border_default },
    name: { ...typography.content_semibold, flex: 1, color: text.text_heading },
    value: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
