/*
 * Draws one or two lines through a series of readings, with named horizontal lines behind them and
 * labels below. `yOf` and `xOf` turn values and indexes into positions; the polylines, dots,
 * bubble and labels are separate layers that match only because they share this geometry. Two
 * widths are measured after layout and kept in state: that of the axis moves the labels under the
 * chart, and that of the label row decides how many labels fit. A third state holds the touched
 * point, whose details appear in a bubble.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Polyline } from 'react-native-svg';
import { getLabelInterval } from '@/base/helpers/getFittingFontSize';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { joinLabels } from '@/components/visibility/joinLabels';
import { lineColour } from '../logic/chartLines';
import type { ChartPoint } from '../logic/chartPoints';
import { getLinePoints } from '../logic/getLinePoints';
import { hyphenateLongWords } from '../logic/hyphenateLongWords';
import { touchAreas } from '../logic/touchAreas';

/**
 * The view box of the drawing has the same height, so a result of `yOf` serves unchanged as the
 * `top` of a view and as the y of a polyline.
 */
const HEIGHT = 180;
/**
 * Half of it is subtracted to centre a dot on its point. The corner radius in the styles is a
 * fixed 7, half of this size, so the two have to change together for the dots to stay round.
 */
const DOT_SIZE = 14;
/** The width of the label for a touched point. The label has to stay inside the chart. */
const BUBBLE_WIDTH = 140;

/**
 * The order of `points` is their order from left to right. Each gets the same share of the width,
 * so distances say nothing about the time between readings.
 */
interface Props {
  /** `word` says what is dangerous about a reading. */
  points: readonly (ChartPoint & { word?: string })[];
  /**
   * Added to the number in the bubble and in the spoken label, but not to the axis.
   */
  unit: string;
  /** The lines behind the chart, with their heights and names, from the bottom up. */
  axisLines: readonly { value: number; label: string }[];
  /** Describes the chart in one sentence. */
  summary: string;
  /** The text if nothing was measured. */
  empty: string;
}

/** A line through readings. A touched point shows its details. Screen readers present the readings as a list. */
export function LineCharts({ points, unit, axisLines, summary, empty }: Props) {
  /** The width of the axis, which depends on its longest name. */
  const [axisWidth, setAxisWidth] = useState(32);
  // The width of the row of labels. It is 0 until the first layout, and until then every label is
  // shown.
  const [width, setWidth] = useState(0);
  const theme = useTokenizedTheme();
  const styles = Styles(theme, axisWidth);
  // An index into `points`, or undefined if no point is chosen. Touching the same point again
  // clears it.
  const [touchedIndex, setTouchedIndex] = useState<number>();
  // The second line, for readings with two values such as a blood pressure.
  const lower = points.some(point => point.lower)
    ? [points.map(point => ({ ...point, value: point.lower ?? 0 }))]
    : [];
  // There is always a first line; the second exists only if some point has a `lower`, and points
  // without one enter it as 0. The results carry the index of their point, and the polyline takes
  // its x from that, not from the place within the line.
  const lines = [points, ...lower].map(getLinePoints);
  // The axis lines count as well, so that both they and all readings fit into the height.
  const heights = [...axisLines.map(({ value }) => value), ...lines.flat().map(({ value }) => value)];
  // With no values at all these are Infinity and -Infinity. That does no harm, because then there
  // is neither an axis line nor a point to place.
  const [low, high] = [Math.min(...heights), Math.max(...heights)];
  // Turned round, since y grows downwards. With values from 60 to 140, 140 gives 0, 100 gives 90
  // and 60 gives 180. If all values are equal, dividing by 1 instead of 0 puts them at the bottom.
  const yOf = (value: number) => HEIGHT - ((value - low) / (high - low || 1)) * HEIGHT;
  /** The horizontal position, from 0 at the start to 1 at the end. */
  const xOf = (index: number) => (index + 0.5) / points.length;
  // The user's letter size makes the labels wider, so it is part of the font size used to work out
  // how many fit.
  const { fontScale } = useWindowDimensions();
  const names = points.map(({ label }) => label);
  // Every how many points a label is shown, counted back from the last, which therefore always has
  // one. With 7 points and an interval of 3, the indexes 6, 3 and 0 are labelled, each in a box
  // 3/7 of the width and centred on its point.
  const labelInterval = width
    ? getLabelInterval(names, width, theme.typography.caption_medium.fontSize * fontScale)
    : 1;
  // The axis lines stay even then; the text takes the place of lines, dots and touch areas.
  const isBlank = lines.every(line => !line.length);
  // An index past the end, after the list has become shorter, gives undefined and so no bubble.
  // The bubble is shifted left by the same fraction of its width as its point has of the chart: at
  // 0.125 by 17.5 of 140, so it stays inside a chart at least that wide. Its top depends on the
  // upper value: a y of 100 puts it at 34, above the point, and a y of 50 at 66, below it.
  const touchedPoint = touchedIndex === undefined ? undefined : points[touchedIndex];
  // Up to two dots for a point: one for the second value and one for the main value.
  // `hideDataPoint` removes only the latter. A missing value or a 0 gets no dot. The dots ignore
  // touches, which would otherwise not reach the areas beneath them.
  const dotsOf = ({ value, lower: second, color, hideDataPoint }: (typeof points)[number], index: number) =>
    [second, !hideDataPoint && value].map(
      (height, lineIndex) =>
        !!height && (
          <View
            key={`${index} ${lineIndex}`}
            pointerEvents="none"
            style={[
              styles.dot,
              { left: `${xOf(index) * 100}%`, top: yOf(height) - DOT_SIZE / 2 },
              !!color && { backgroundColor: color },
            ]}
          />
        ),
    );

  // The view box is as wide as the number of points and is stretched to the real width, so no
  // measuring is needed: of 4 points, the second lies at 1.5 of 4, which is the 37.5% that `xOf`
  // gives its dot. Because of the stretching, the stroke has to be non-scaling, or its thickness
  // would vary with the direction of the line.
  return (
    <View style={styles.whole} role="group" accessibilityLabel={summary}>
      <LeftToRight fills>
        <View style={styles.row}>
          <View
            style={styles.axis}
            aria-hidden
            onLayout={({ nativeEvent }) => setAxisWidth(nativeEvent.layout.width)}
          >
            {axisLines.map(({ value, label }) => (
              <View key={label} style={[styles.place, { top: yOf(value) }]}>
                <Text numberOfLines={2} style={styles.name}>
                  {hyphenateLongWords(label)}
                </Text>
              </View>
            ))}
          </View>
          <View style={styles.field}>
            {axisLines.map(({ value, label }) => (
              <View key={label} style={[styles.line, { top: yOf(value) }]} />
            ))}
            {isBlank && <Text style={styles.empty}>{empty}</Text>}
            {!isBlank && (
              <>
                <Svg
                  width="100%"
                  height={HEIGHT}
                  viewBox={`0 0 ${points.length} ${HEIGHT}`}
                  preserveAspectRatio="none"
                  style={[styles.drawing]}
                >
                  {lines.map((line, lineIndex) => (
                    <Polyline
                      key={lineIndex}
                      points={line.map(({ index, value }) => `${index + 0.5},${yOf(value)}`).join(' ')}
                      fill="none"
                      stroke={lineColour(points)}
                      strokeWidth={2}
                      vectorEffect="non-scaling-stroke"
                    />
                  ))}
                </Svg>
                {points.map(dotsOf)}
                {touchAreas(points).map(({ index, from, to }) => {
                  // `touchAreas` returns indexes into `points` and the part of the width, from 0
                  // to 1, that belongs to each. The spoken label holds all the details, so a
                  // screen reader doesn't depend on the bubble.
                  const { when, label, text, word } = points[index]!;
                  return (
                    <Press
                      key={index}
                      isLarge
                      onPress={() => setTouchedIndex(touchedIndex === index ? undefined : index)}
                      accessibilityLabel={joinLabels(`${when ?? label}: ${text} ${unit}`, word)}
                      style={[styles.touch, { left: `${from * 100}%`, width: `${(to - from) * 100}%` }]}
                    />
                  );
                })}
                {touchedPoint && !touchedPoint.hideDataPoint && (
                  <View
                    pointerEvents="none"
                    style={[
                      styles.bubble,
                      {
                        left: `${xOf(touchedIndex!) * 100}%`,
                        marginLeft: -BUBBLE_WIDTH * xOf(touchedIndex!),
                        // Above the point, or below it if there is no room.
                        top:
                          yOf(Number(touchedPoint.value)) > 70
                            ? yOf(Number(touchedPoint.value)) - 66
                            : yOf(Number(touchedPoint.value)) + 16,
                      },
                    ]}
                  >
                    <Text style={styles.value}>{`${touchedPoint.text} ${unit}`}</Text>
                    {!!touchedPoint.word && (
                      <Text style={[styles.word, { color: touchedPoint.color }]}>{touchedPoint.word}</Text>
                    )}
                    {!!touchedPoint.when && <Text style={styles.when}>{touchedPoint.when}</Text>}
                  </View>
                )}
              </>
            )}
          </View>
        </View>
      </LeftToRight>
      <LeftToRight fills>
        <View
          style={styles.labels}
          aria-hidden
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {points.map(
            ({ label }, index) =>
              (points.length - 1 - index) % labelInterval === 0 && (
                <View
                  key={index}
                  style={[
                    styles.label,
                    {
                      left: `${(xOf(index) - labelInterval / 2 / points.length) * 100}%`,
                      width: `${(labelInterval / points.length) * 100}%`,
                    },
                  ]}
                >
                  <Text numberOfLines={1} style={styles.when}>
                    {label}
                  </Text>
                </View>
              ),
          )}
        </View>
      </LeftToRight>
    </View>
  );
}

/**
 * The label row starts at the measured axis width, so that its percentages refer to the same width
 * as those in the field above. Lines, dots, touch areas and bubble are positioned absolutely
 * within that field.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme, axisWidth: number) =>
  StyleSheet.create({
    whole: { gap: 16, paddingTop: 12 },
    row: { flexDirection: 'row' },
    axis: { maxWidth: '35%', height: HEIGHT, paddingEnd: 8 },
    // Without a height: the middle of the name is on its line.
    place: { height: 0, justifyContent: 'center' },
    name: { ...typography.caption_medium, flexShrink: 0, color: text.text_body },
    field: { flex: 1, height: HEIGHT },
    line: { position: 'absolute', left: 0, right: 0, height: 1, backgroundColor: border.border_default },
    drawing: { position: 'absolute', left: 0, top: 0 },
    empty: {
      ...typography.content_regular,
      marginTop: HEIGHT / 2 - 24,
      textAlign: 'center',
      color: text.text_body,
    },
    touch: { position: 'absolute', top: 0, height: HEIGHT },
    dot: {
      position: 'absolute',
      marginLeft: -DOT_SIZE / 2,
      width: DOT_SIZE,
      height: DOT_SIZE,
      borderWidth: 2,
      borderRadius: 7,
      borderColor: surface.surface_card,
      backgroundColor: surface.surface_primary,
    },
    value: { ...typography.content_bold, color: text.text_heading },
    word: typography.footer_bold,
    bubble: {
      position: 'absolute',
      width: BUBBLE_WIDTH,
      alignItems: 'center',
      padding: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    labels: { minHeight: 16, marginLeft: axisWidth },
    label: { position: 'absolute', alignItems: 'center' },
    when: { ...typography.caption_medium, color: text.text_body },
  });
