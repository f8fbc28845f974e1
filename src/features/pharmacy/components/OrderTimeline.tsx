/*
 * Draws delivery steps as a vertical rail of circles and lines, with the texts beside it. The
 * steps come ready from the timeline logic, in display order and with the last one marked, so the
 * component only maps each of them to a row.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import type { timelineOf } from '../logic/timeline';

/** The steps of a delivery, one below the other. Reached steps have a tick. */
export function OrderTimeline({ steps }: { steps: ReturnType<typeof timelineOf> }) {
  const styles = Styles(useTokenizedTheme());
  // The title is the React key, so titles must differ within one timeline. The line below a circle
  // follows the state of its own step: solid once that step is reached, even if the next one
  // isn't. The last step has no line, and an empty description leaves no text element behind.
  const renderStep = ({ title, description, isReached, isLast }: (typeof steps)[number]) => (
    <View key={title} style={styles.step} accessible accessibilityState={{ checked: isReached }}>
      <View style={styles.rail}>
        <View style={[styles.circle, isReached && styles.reached]}>
          {!!isReached && <Graphic source={CommonImages.CHECK_WHITE} style={styles.tick} />}
        </View>
        {!isLast && <View style={[styles.line, isReached ? styles.solid : styles.dashed]} />}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.title, !isReached && styles.open]}>{preventLineBreaks(title)}</Text>
        {!!description && <Text style={styles.description}>{preventLineBreaks(description)}</Text>}
      </View>
    </View>
  );
  return <View>{steps.map(renderStep)}</View>;
}

/**
 * The line takes the height that the circle leaves in the row: at the minimum of 60, a circle of
 * 28 leaves 32, and longer texts stretch it. The space between steps is the bottom padding of the
 * texts; a gap between the rows would break the rail.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    step: { flexDirection: 'row', gap: 12, minHeight: 60 },
    rail: { width: 28, alignItems: 'center' },
    circle: {
      width: 28,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderRadius: 14,
      borderColor: border.border_default,
    },
    reached: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    tick: { width: 16, height: 16 },
    line: { flex: 1, borderStartWidth: 2 },
    solid: { borderColor: surface.surface_primary },
    dashed: { borderColor: border.border_default, borderStyle: 'dashed' },
    texts: { flex: 1, paddingTop: 4, paddingBottom: 12 },
    title: { ...typography.content_bold, color: text.text_heading },
    open: { ...typography.content_regular, color: text.text_body },
    description: { ...typography.footer_medium, color: text.text_body },
  });
