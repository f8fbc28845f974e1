import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { removeSpace, renderAutomationIDs } from '../automation/ids';
import { SubmitButton } from './SubmitButton';

/** The parts of a theme that the title uses, if the theme has them. */
interface TitleTheme {
  fonts?: { DAVuved?: Partial<LegacyTheme['fonts']['DAVuved']> };
  fontSize?: Partial<LegacyTheme['fontSize']>;
}

type Props<Identifier> = ComponentProps<typeof SubmitButton<Identifier>> & { theme?: TitleTheme };

/** A `SubmitButton` with a larger title, for pages outside this repository. */
export default function CommonButton<Identifier = null>({
  theme = legacyTheme,
  identifier = null as Identifier,
  titleText,
  textStyle,
  ...rest
}: Props<Identifier>) {
  return (
    <SubmitButton
      {...renderAutomationIDs(removeSpace(titleText))}
      {...rest}
      identifier={identifier}
      titleText={titleText}
      textStyle={[CommonButtonStyles(theme).checkoutBtnTxt, textStyle]}
    />
  );
}

export const CommonButtonStyles = ({ fonts, fontSize }: TitleTheme = {}) =>
  StyleSheet.create({ checkoutBtnTxt: { ...fontSize?.fontSize17, ...fonts?.DAVuved?.bold } });
