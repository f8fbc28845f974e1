import { StyleSheet, Text } from 'react-native';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { PulsingDots, swellingDots } from '@/components/loaders/PulsingDots';

interface Props {
  title: string;
  onPress: () => void;
  /** While the app waits for the answer to the last press, another press does nothing. */
  isWaiting?: boolean;
  isOutlined?: boolean;
}

/** The main button of a step of the sign-in. */
export function LoginButton({ title, onPress, isWaiting = false, isOutlined = false }: Props) {
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const buttonStyles = theme.submitButtonTypes(theme)[isOutlined ? 'secondary_L' : 'primary_XL'];
  const getStyle = (isPressed: boolean) => buttonStyles?.[isPressed ? 'pressed' : 'default'];
  return (
    <Press
      onPress={isWaiting ? null : onPress}
      accessibilityLabel={title}
      aria-busy={isWaiting}
      style={isPressed => {
        // The theme's height is only the minimum, since large letters need more.
        const { color: _, height: minHeight, ...body } = getStyle(isPressed) ?? {};
        return [styles.button, body, { minHeight }];
      }}
      {...renderAutomationIDs(isOutlined ? undefined : ZekoAutomationIds.LOGIN_JOURNEY.SUBMIT)}
    >
      {isPressed => {
        const color = getStyle(isPressed)?.color;
        return isWaiting ? (
          <PulsingDots
            pulse={swellingDots}
            groupStyle={styles.dots}
            circleStyle={[styles.dot, { backgroundColor: color }]}
          />
        ) : (
          <Text style={[styles.title, { color }]}>{title}</Text>
        );
      }}
    </Press>
  );
}

const Styles = ({ typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 8,
      paddingHorizontal: 16,
      borderRadius: 12,
    },
    title: { ...typography.subhead_bold, textAlign: 'center' },
    dots: { width: 36 },
    dot: { width: 7, height: 7, borderRadius: 4 },
  });
