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
import { DIMMED_OPACITY, Press } from './Press';

interface Props {
  theme?: OrbiskTheme;
  title?: string;
  /** The item that the button belongs to, if there are several such buttons. */
  itemName?: string;
  onPress?: (() => void) | null;
  leftIcon?: ImageSource | null;
  rightIcon?: ImageSource | null;
  leftIconStyle?: StyleProp<ImageStyle>;
  rightIconStyle?: StyleProp<ImageStyle>;
  /** Made by `renderAutomationIDs`. By default the title is the id. Both icons get the ids of the image. */
  textAutomationID?: object;
  imageAutomationID?: object;
  disabled?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /** If true, the icons keep their own size and colour. */
  defaultStyle?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** A button without a background: go back, change, cancel. */
export function ThemedTransparentButton({ title, onPress, disabled = false, ...rest }: Props) {
  const styles = ThemedTransparentButtonStyles(useThemeOr(rest.theme));
  const getAutomationProps = useAutomationId();
  const renderIcon = (source: ImageSource | null | undefined, style: StyleProp<ImageStyle>) =>
    !!source && (
      <Graphic
        source={source}
        style={rest.defaultStyle ? undefined : [styles.icon, style]}
        {...rest.imageAutomationID}
      />
    );

  return (
    <Press
      disabled={disabled}
      itemName={rest.itemName}
      onPress={onPress}
      pressedOpacity={DIMMED_OPACITY}
      style={[styles.container, disabled && { opacity: DIMMED_OPACITY }, rest.buttonStyle]}
    >
      {renderIcon(rest.leftIcon, rest.leftIconStyle)}
      <Text style={[styles.title, rest.textStyle]} {...getAutomationProps(title)} {...rest.textAutomationID}>
        {title}
      </Text>
      {renderIcon(rest.rightIcon, rest.rightIconStyle)}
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
