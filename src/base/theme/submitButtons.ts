import type { ViewStyle } from 'react-native';
import { forest, neutral } from './colors';

/** The style of a button. `color` is the colour of its title and icon. The size of both depends on `height`. */
export type ButtonStyle = ViewStyle & { color: string; height: number };
export type ButtonType = Record<'default' | 'pressed' | 'disabled', ButtonStyle>;
export type ButtonTypeName = 'primary_XL' | 'primary_L' | 'primary_R' | 'secondary_L' | 'secondary_S';
export type SubmitButtonTypes = Partial<Record<ButtonTypeName, ButtonType>>;

interface Colors {
  colors: { primaryColors: { _700: string; medium: string } };
}

/** The styles of the submit button, in the colours of a theme. */
export function submitButtonTypes({ colors: { primaryColors: primary } }: Colors): SubmitButtonTypes {
  const filled = (height: number): ButtonType => ({
    default: { height, backgroundColor: primary._700, color: neutral.white },
    pressed: { height, backgroundColor: forest, color: neutral.white },
    disabled: { height, backgroundColor: neutral._50, color: neutral._700 },
  });
  const outlined = (height: number): ButtonType => {
    const body = { height, borderWidth: 1, backgroundColor: neutral.white };
    return {
      default: { ...body, borderColor: primary._700, color: primary._700 },
      pressed: { ...body, borderColor: forest, backgroundColor: primary.medium, color: forest },
      disabled: { ...body, borderColor: neutral._100, color: neutral._400 },
    };
  };
  return {
    primary_XL: filled(52),
    primary_L: filled(48),
    primary_R: filled(40),
    secondary_L: outlined(48),
    secondary_S: outlined(36),
  };
}
