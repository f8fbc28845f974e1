/*
 * Renders a numbered list of steps, each with optional content underneath. It returns the rows
 * without a container, so the spacing between them is up to the parent.
 */
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Step {
  text: string;
  /** What belongs to it. */
  below?: ReactNode;
}

/** What happens one after the other. */
export function Steps({ steps }: { steps: readonly Step[] }) {
  const styles = Styles(useTokenizedTheme());
  // The text serves as the key, so the texts within one list must differ. Numbers come from the
  // position: index 0 shows 1. `below` stands outside the row and can use the full width.
  return steps.map(({ text, below }, index) => (
    <Fragment key={text}>
      <View style={styles.step}>
        <View style={styles.circle}>
          <Text style={styles.number}>{index + 1}</Text>
        </View>
        <Text style={styles.text}>{text}</Text>
      </View>
      {below}
    </Fragment>
  ));
}

/**
 * A radius of 14 is half of 28, which makes a circle. The sizes are minimums, so larger text can
 * stretch it instead of being cut off.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    circle: {
      minWidth: 28,
      minHeight: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 14,
      backgroundColor: surface.surface_primary_lighter,
    },
    number: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
