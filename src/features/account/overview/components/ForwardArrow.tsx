/*
 * Draws a 20 by 20 indicator at the end of a row. In right-to-left languages a horizontal scale of
 * -1 mirrors it, so that it follows the reading direction. It is tinted only if a colour is
 * passed.
 */
import { StyleSheet, type ColorValue } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { Graphic } from '@/components/images/Graphic';
import { getAutomationProps } from './rowProps';

interface Props {
  color?: ColorValue;
  automationID?: string;
}

/** Shows that a press on the row opens another screen. */
export const ForwardArrow = ({ color, automationID }: Props) => (
  <Graphic
    source={CommonImages.IC_RIGHT_INDICATOR}
    style={[styles.arrow, isRTL() && styles.turned, !!color && { tintColor: color }]}
    {...getAutomationProps(automationID)}
  />
);

const styles = StyleSheet.create({
  arrow: { width: 20, height: 20 },
  turned: { transform: [{ scaleX: -1 }] },
});
