import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from './Press';

interface Props {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  isDisabled?: boolean;
  onPress?: (() => void) | null;
  /** Any truthy value removes the background colour. */
  disableBackgroundColor?: unknown;
}

/** The wide button of the older screens, always in the colours of the app in general (`ZEKO`). */
export function NormalButton({ title, isDisabled, onPress, ...rest }: Props) {
  const styles = NormalButtonStyles(useCustomTheme(subModuleCodes.ZEKO));
  return (
    <Press
      disabled={isDisabled}
      onPress={onPress}
      pressedOpacity={0.6}
      style={[styles.container, !rest.disableBackgroundColor && styles.filled, rest.containerStyle]}
    >
      <Text
        style={[styles.title, rest.titleStyle]}
        {...renderAutomationIDs(ZekoAutomationIds.LINK_PROFILES_BANNER.NORMAL_BUTTON_TITLE)}
      >
        {title}
      </Text>
    </Press>
  );
}

const NormalButtonStyles = ({ colors, typography }: OrbiskTheme) =>
  StyleSheet.create({
    container: {
      width: '92%',
      minHeight: 48,
      alignItems: 'center',
      alignSelf: 'center',
      justifyContent: 'center',
      marginBottom: 10,
      borderRadius: 8,
      borderWidth: 1,
      borderColor: colors.primaryColors._400,
    },
    filled: { backgroundColor: colors.primaryColors._400 },
    title: { ...typography.subhead_16_bold, color: colors.neutralColors.white, textAlign: 'center' },
  });
