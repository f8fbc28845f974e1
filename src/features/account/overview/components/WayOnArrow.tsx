/*
 * Draws a 20 by 20 indicator picture for a row. It is mirrored horizontally in right-to-left
 * languages, and a passed colour tints it; otherwise the picture keeps its own colours.
 */
import { StyleSheet, type ColorValue } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { Graphic } from '@/components/images/Graphic';
import { marked } from './rowProps';

interface Props {
  color?: ColorValue;
  automationID?: string;
}

/** Says that a row leads on. */
export const WayOnArrow = ({ color, automationID }: Props) => (
  <Graphic
    source={CommonImages.IC_RIGHT_INDICATOR}
    style={[styles.arrow, isRTL() && styles.turned, !!color && { tintColor: color }]}
    {...marked(automationID)}
  />
);

const styles = StyleSheet.create({
  arrow: { width: 20, height: 20 },
  turned: { transform: [{ scaleX: -1 }] },
});
