import { StyleSheet, Text, View } from 'react-native';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { useAutomationId } from '../automation/useAutomationId';
import { Graphic, type ImageSource } from '../images/Graphic';
import { DIMMED_OPACITY, Press } from './Press';

interface Props {
  theme?: OrbiskTheme;
  isDisabled?: boolean;
  text?: string;
  /** The item that the button belongs to, if there are several such buttons. */
  itemName?: string;
  icon?: ImageSource | null;
  onPress?: (() => void) | null;
  notRequiredHorizontalSpace?: boolean;
  /** A label from which the automation id is made, instead of the text. */
  textAutomationID?: string;
}

/** A small text button, for example in filters: show more, show less, clear. */
export function TransparentButton({ isDisabled = false, text, icon, onPress, ...rest }: Props) {
  const styles = TransparentButtonStyle(useThemeOr(rest.theme));
  const getAutomationProps = useAutomationId();
  return (
    <View style={styles.container}>
      <Press
        disabled={isDisabled}
        itemName={rest.itemName}
        onPress={onPress}
        style={[
          styles.body,
          isDisabled && { opacity: DIMMED_OPACITY },
          rest.notRequiredHorizontalSpace && { paddingHorizontal: 0 },
        ]}
      >
        {!!icon && <Graphic source={icon} style={styles.icon} />}
        <Text style={styles.text} {...getAutomationProps(rest.textAutomationID ?? text)}>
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
