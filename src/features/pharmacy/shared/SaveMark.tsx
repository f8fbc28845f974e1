/*
 * Draws one heart whose colour, not its picture, shows whether the product is saved. The parent
 * owns that state: a press calls onPress, and the colour changes only when isSaved does.
 */
import Heart from 'lucide-react-native/icons/heart';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { remembered } from '@/base/helpers/remembered';
import { line } from '@/base/pictures/picture';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/**
 * Made once for the module, so all marks share the same picture.
 */
const heart = line(Heart);

interface Props {
  label: string;
  isSaved: boolean;
  onPress: () => void;
  /** By which test tools know it. */
  id?: string;
  style?: StyleProp<ViewStyle>;
}

/** Keeps a product for later, or no longer. */
export function SaveMark({ label, isSaved, onPress, id, style }: Props) {
  const styles = Styles(useTokenizedTheme());
  // The saved style stands after the icon's, so its tint wins. If isSaved is false, React Native
  // ignores the entry.
  return (
    <Press
      accessibilityLabel={label}
      accessibilityState={{ selected: isSaved }}
      onPress={onPress}
      heldOpacity={0.6}
      isLarge
      style={[styles.mark, style]}
      {...renderAutomationIDs(id)}
    >
      <Graphic source={heart} style={[styles.icon, isSaved && styles.saved]} />
    </Press>
  );
}

/**
 * Both tints come from the theme, which is why these styles are a function of it.
 */
const Styles = remembered(({ colors, text }: TokenizedTheme) =>
  StyleSheet.create({
    mark: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 22, height: 22, tintColor: colors.neutral_400 },
    saved: { tintColor: text.caution_action },
  }),
);
