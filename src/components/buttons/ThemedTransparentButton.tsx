import {
  StyleSheet,
  Text,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { useAutomationId } from '../automation/useAutomationId';
import { Graphic, type ImageSource } from '../images/Graphic';
import { DIMMED, Press } from './Press';

interface Props {
  theme?: OrbiskTheme;
  title?: string;
  /** What it belongs to, where there are several of its kind. */
  about?: string;
  onPress?: (() => void) | null;
  leftIcon?: ImageSource | null;
  rightIcon?: ImageSource | null;
  leftIconStyle?: StyleProp<ImageStyle>;
  rightIconStyle?: StyleProp<ImageStyle>;
  /** Made by `renderAutomationIDs`; otherwise the title is its own. Those of the image are put on both icons. */
  textAutomationID?: object;
  imageAutomationID?: object;
  disabled?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /** The icons keep their own size and colour. */
  defaultStyle?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** The text-only sibling of the submit button: go back, change, cancel. */
export function ThemedTransparentButton({ title, onPress, disabled = false, ...given }: Props) {
  const styles = ThemedTransparentButtonStyles(useThemeOr(given.theme));
  const identify = useAutomationId();
  const icon = (source: ImageSource | null | undefined, style: StyleProp<ImageStyle>) =>
    !!source && (
      <Graphic
        source={source}
        style={given.defaultStyle ? undefined : [styles.icon, style]}
        {...given.imageAutomationID}
      />
    );

  return (
    <Press
      disabled={disabled}
      about={given.about}
      onPress={onPress}
      heldOpacity={DIMMED}
      style={[styles.container, disabled && { opacity: DIMMED }, given.buttonStyle]}
    >
      {icon(given.leftIcon, given.leftIconStyle)}
      <Text style={[styles.title, given.textStyle]} {...identify(title)} {...given.textAutomationID}>
        {title}
      </Text>
      {icon(given.rightIcon, given.rightIconStyle)}
    </Press>
  );
}

const ThemedTransparentButtonStyles = ({ colors, typography }: OrbiskTheme) =>
  StyleSheet.create({
    container: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
    icon: { width: 26, height: 26, marginHorizontal: 2, tintColor: colors.primaryColors._700 },
    title: {
      ...typography.subhead_16_bold,
      flexShrink: 1,
      color: colors.primaryColors._700,
      textAlign: 'center',
    },
  });
