import { Fragment, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';

interface Step {
  text: ReactNode;
  /** The user has completed this step. */
  isDone?: boolean;
  /** Further content of this step. */
  below?: ReactNode;
}

/** A numbered list of steps. */
export function Steps({ steps }: { steps: readonly Step[] }) {
  const styles = Styles(useTokenizedTheme());
  return steps.map(({ text, isDone, below }, index) => (
    <Fragment key={index}>
      <View style={styles.step}>
        <View style={styles.circle}>
          {isDone ? (
            <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.tick} />
          ) : (
            <Text style={styles.number}>{index + 1}</Text>
          )}
        </View>
        <Text style={styles.text}>{text}</Text>
      </View>
      {below}
      {!below && index < steps.length - 1 && <View style={styles.line} />}
    </Fragment>
  ));
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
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
    tick: { width: 28, height: 28 },
    // Connects two circles, across the gaps above and below the line.
    line: { width: 2, height: 14, marginStart: 13, marginVertical: -12, backgroundColor: colors.primary_100 },
    number: { ...typography.content_bold, color: text.action },
    text: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
