import { ActivityIndicator, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import type { ButtonLook, ButtonType, ButtonTypeName } from '@/base/theme/submitButtons';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Graphic, type ImageSource } from '../images/Graphic';
import { Press } from './Press';

type Look = Partial<ButtonLook>;

export interface ThemedSubmitButtonProps {
  theme?: OrbiskTheme;
  /** How it looks at rest, while held and while disabled: one of the theme's types, or its own. */
  type?: ButtonTypeName | Partial<Record<keyof ButtonType, Look>>;
  title?: string;
  /** What it belongs to, where there are several of its kind. */
  about?: string;
  onPress?: (() => void) | null;
  icon?: ImageSource | null;
  disabled?: boolean;
  /** What it was pressed for is still going on. */
  isBusy?: boolean;
  /** Of the whole, for test tools. */
  automation?: string;
  /** Made by `renderAutomationIDs`; otherwise the title is its own. */
  textAutomationID?: object;
  imageAutomationID?: object;
  /** Laid over the look. A `color` in it is that of title and icon. */
  buttonStyle?: StyleProp<ViewStyle> | Look;
}

/** A button inside a card, not that of the screen. */
const isSmall = (height = 48) => height < 48;

const iconSideAt = (height = 40) => ({ 52: 24, 48: 24, 40: 20 })[height] ?? 16;

/** The call to action of screens, sheets and dialogs. */
export function ThemedSubmitButton({
  title,
  onPress,
  icon,
  disabled = false,
  isBusy = false,
  ...given
}: ThemedSubmitButtonProps) {
  const theme = useThemeOr(given.theme);
  const identify = useAutomationId();
  const styles = ThemedSubmitButtonStyles(theme);
  const { type: asked = 'primary_L' } = given;
  const type = typeof asked === 'string' ? (theme.submitButtonTypes?.(theme)[asked] ?? {}) : asked;
  const lookWhen = (isHeld: boolean): Look =>
    (disabled ? type.disabled : isHeld ? (type.pressed ?? type.default) : type.default) ?? {};
  const own = given.buttonStyle && !Array.isArray(given.buttonStyle) ? (given.buttonStyle as Look) : {};

  return (
    <Press
      disabled={disabled || isBusy}
      aria-busy={isBusy}
      about={given.about}
      onPress={onPress}
      {...renderAutomationIDs(given.automation)}
      style={isHeld => {
        // The height is the least one: large letters need more.
        const { color: _, height: minHeight, ...body } = lookWhen(isHeld);
        return [styles.container, { minHeight }, body, given.buttonStyle as StyleProp<ViewStyle>];
      }}
    >
      {isHeld => {
        const { height, color: itsColor } = lookWhen(isHeld);
        const color = own.color ?? itsColor;
        const side = iconSideAt(height);
        return (
          <>
            {/* `aria-busy` says it already. */}
            {isBusy && <ActivityIndicator aria-hidden size="small" color={color} style={styles.icon} />}
            {!!icon && !isBusy && (
              <Graphic
                source={icon}
                style={[styles.icon, { width: side, height: side, tintColor: color }]}
                {...given.imageAutomationID}
              />
            )}
            <Text
              style={[isSmall(height) ? styles.smallTitle : styles.title, { color }]}
              {...identify(title)}
              {...given.textAutomationID}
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
