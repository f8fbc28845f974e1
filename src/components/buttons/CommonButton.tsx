import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { removeSpace, renderAutomationIDs } from '../automation/ids';
import { SubmitButton } from './SubmitButton';

/** What the title takes of a theme, where that has it. */
interface Letters {
  fonts?: { DAVuved?: Partial<LegacyTheme['fonts']['DAVuved']> };
  fontSize?: Partial<LegacyTheme['fontSize']>;
}

type Props<Identifier> = ComponentProps<typeof SubmitButton<Identifier>> & { theme?: Letters };

/** A `SubmitButton` with a larger title, for pages outside this repository. */
export default function CommonButton<Identifier = null>({
  theme = legacyTheme,
  identifier = null as Identifier,
  titleText,
  textStyle,
  ...given
}: Props<Identifier>) {
  return (
    <SubmitButton
      {...renderAutomationIDs(removeSpace(titleText))}
      {...given}
      identifier={identifier}
      titleText={titleText}
      textStyle={[CommonButtonStyles(theme).checkoutBtnTxt, textStyle]}
    />
  );
}

export const CommonButtonStyles = ({ fonts, fontSize }: Letters = {}) =>
  StyleSheet.create({ checkoutBtnTxt: { ...fontSize?.fontSize17, ...fonts?.DAVuved?.bold } });
