import { StyleSheet, Text, View } from 'react-native';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { useAutomationId } from '../automation/useAutomationId';
import { Graphic, type ImageSource } from '../images/Graphic';
import { DIMMED, Press } from './Press';

interface Props {
  theme?: OrbiskTheme;
  isDisabled?: boolean;
  text?: string;
  /** What it belongs to, where there are several of its kind. */
  about?: string;
  icon?: ImageSource | null;
  onPress?: (() => void) | null;
  notRequiredHorizontalSpace?: boolean;
  /** A label, which becomes the text's identifier in place of the text itself. */
  textAutomationID?: string;
}

/** A small text link, as filters have it: show more, show less, clear. */
export function TransparentButton({ isDisabled = false, text, icon, onPress, ...given }: Props) {
  const styles = TransparentButtonStyle(useThemeOr(given.theme));
  const identify = useAutomationId();
  return (
    <View style={styles.container}>
      <Press
        disabled={isDisabled}
        about={given.about}
        onPress={onPress}
        style={[
          styles.body,
          isDisabled && { opacity: DIMMED },
          given.notRequiredHorizontalSpace && { paddingHorizontal: 0 },
        ]}
      >
        {!!icon && <Graphic source={icon} style={styles.icon} />}
        <Text style={styles.text} {...identify(given.textAutomationID ?? text)}>
          {text}
        </Text>
      </Press>
    </View>
  );
}

const TransparentButtonStyle = ({ colors, typography }: OrbiskTheme) =>
  StyleSheet.create({
    container: { flexDirection: 'row', flexWrap: 'wrap' },
    body: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2, paddingHorizontal: 8 },
    icon: { width: 16, height: 16, marginEnd: 4 },
    text: { ...typography.subtle_14_semiBold, flexShrink: 1, color: colors.primaryColors._700 },
  });
