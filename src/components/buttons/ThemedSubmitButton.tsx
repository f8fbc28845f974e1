import { ActivityIndicator, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import type { ButtonStyle, ButtonType, ButtonTypeName } from '@/base/theme/submitButtons';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Graphic, type ImageSource } from '../images/Graphic';
import { Press } from './Press';

type Look = Partial<ButtonStyle>;

export interface ThemedSubmitButtonProps {
  theme?: OrbiskTheme;
  /**
   * The colours and sizes for the default, pressed and disabled state: the name of one of the theme's types, or an
   * object.
   */
  type?: ButtonTypeName | Partial<Record<keyof ButtonType, Look>>;
  title?: string;
  /** The item that the button belongs to, if there are several such buttons. */
  itemName?: string;
  onPress?: (() => void) | null;
  icon?: ImageSource | null;
  disabled?: boolean;
  /** True while the action of the last press is running. */
  isBusy?: boolean;
  /** The automation id of the whole button. */
  automation?: string;
  /** Made by `renderAutomationIDs`. By default the title is the id. */
  textAutomationID?: object;
  imageAutomationID?: object;
  /** Overrides the style of the type. Its `color` applies to the title and the icon. */
  buttonStyle?: StyleProp<ViewStyle> | Look;
}

/** Smaller buttons are used inside cards. */
const isSmall = (height = 48) => height < 48;

const getIconSize = (height = 40) => ({ 52: 24, 48: 24, 40: 20 })[height] ?? 16;

/** The main button of screens, sheets and dialogs. */
export function ThemedSubmitButton({
  title,
  onPress,
  icon,
  disabled = false,
  isBusy = false,
  ...rest
}: ThemedSubmitButtonProps) {
  const theme = useThemeOr(rest.theme);
  const getAutomationProps = useAutomationId();
  const styles = ThemedSubmitButtonStyles(theme);
  const { type: typeOrName = 'primary_L' } = rest;
  const type =
    typeof typeOrName === 'string' ? (theme.submitButtonTypes?.(theme)[typeOrName] ?? {}) : typeOrName;
  const getLook = (isPressed: boolean): Look =>
    (disabled ? type.disabled : isPressed ? (type.pressed ?? type.default) : type.default) ?? {};
  const customLook = rest.buttonStyle && !Array.isArray(rest.buttonStyle) ? (rest.buttonStyle as Look) : {};

  return (
    <Press
      disabled={disabled || isBusy}
      aria-busy={isBusy}
      itemName={rest.itemName}
      onPress={onPress}
      {...renderAutomationIDs(rest.automation)}
      style={isPressed => {
        // `height` is a minimum, since large text needs more.
        const { color: _, height: minHeight, ...body } = getLook(isPressed);
        return [styles.container, { minHeight }, body, rest.buttonStyle as StyleProp<ViewStyle>];
      }}
    >
      {isPressed => {
        const { height, color: typeColor } = getLook(isPressed);
        const color = customLook.color ?? typeColor;
        const iconSize = getIconSize(height);
        return (
          <>
            {/* `aria-busy` already tells screen readers. */}
            {isBusy && <ActivityIndicator aria-hidden size="small" color={color} style={styles.icon} />}
            {!!icon && !isBusy && (
              <Graphic
                source={icon}
                style={[styles.icon, { width: iconSize, height: iconSize, tintColor: color }]}
                {...rest.imageAutomationID}
              />
            )}
            <Text
              style={[isSmall(height) ? styles.smallTitle : styles.title, { color }]}
              {...getAutomationProps(title)}
              {...rest.textAutomationID}
            >
              {title}
            </Text>
          </>
        );
      }}
    </Press>
  );
}

const label = { marginHorizontal: 4, flexShrink: 1, textAlign: 'center' } as const;

const ThemedSubmitButtonStyles = ({ typography }: OrbiskTheme) =>
  StyleSheet.create({
    container: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 4,
      borderRadius: 8,
    },
    icon: { marginHorizontal: 8 },
    title: { ...typography.subhead_16_bold, ...label },
    smallTitle: { ...typography.strong_14_bold, ...label },
  });
