import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { forest } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';

interface Props {
  nameInitials?: string;
  customContainer?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
  clickable?: (() => void) | null;
}

const SIDE = 48;

/** The initials of a person without a photo, in a circle. */
export function NameInitialsProfile({
  nameInitials = '',
  customContainer,
  customTextStyle,
  clickable,
}: Props) {
  const styles = Styles(useTokenizedTheme());
  const { width = SIDE } = StyleSheet.flatten(customContainer) ?? {};
  const letterSize = Math.min(20, Number(width) / Math.max(2.4, nameInitials.length));
  const sharedProps = {
    style: [styles.circle, customContainer],
    ...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME_INITIALS),
  };
  const initials = (
    <Text
      numberOfLines={1}
      // The circle doesn't grow with the text.
      maxFontSizeMultiplier={1}
      style={[styles.initials, { fontSize: letterSize }, customTextStyle]}
      {...renderAutomationIDs('name_initials')}
    >
      {nameInitials}
    </Text>
  );
  return (
    <SensitiveView>
      {clickable ? (
        <Press onPress={clickable} {...sharedProps}>
          {initials}
        </Press>
      ) : (
        // The full name is shown beside the initials, so screen readers skip them.
        <View aria-hidden {...sharedProps}>
          {initials}
        </View>
      )}
    </SensitiveView>
  );
}

const Styles = ({ surface, typography }: TokenizedTheme) =>
  StyleSheet.create({
    circle: {
      width: SIDE,
      height: SIDE,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: SIDE / 2,
      backgroundColor: surface.surface_primary_light,
    },
    initials: { ...typography.title_bold, color: forest, textAlign: 'center' },
  });
