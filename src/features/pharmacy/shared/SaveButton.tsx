/*
 * Draws a heart that can be pressed and shows by its picture whether the product is saved. It
 * keeps no state: isSaved comes from the parent, and onPress only tells the parent, which must
 * pass the new value back.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  label: string;
  isSaved: boolean;
  onPress: () => void;
  /** The automation id. */
  id?: string;
  style?: StyleProp<ViewStyle>;
}

/** The heart that saves a product, or removes it from the saved ones. */
export function SaveButton({ label, isSaved, onPress, id, style }: Props) {
  // The selected state tells screen readers what the picture shows to others.
  return (
    <Press
      accessibilityLabel={label}
      accessibilityState={{ selected: isSaved }}
      onPress={onPress}
      pressedOpacity={0.6}
      isLarge
      style={[styles.mark, style]}
      {...renderAutomationIDs(id)}
    >
      <Graphic
        source={isSaved ? PharmacyImages.FAVOURITE_SELECTED : PharmacyImages.FAVOURITE}
        style={styles.icon}
      />
    </Press>
  );
}

/**
 * The icon of 22 is centred in a mark of 44, which leaves 11 on each side to press.
 */
const styles = StyleSheet.create({
  mark: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
});
