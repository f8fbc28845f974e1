/*
 * Shows a heart as a switch whose state comes from the favourites object of the parent. A press
 * hands the doctor to toggle, and the new state arrives through isFavourite on a later render; the
 * button keeps no state itself.
 */
import { StyleSheet } from 'react-native';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { DoctorItem } from '../../data/types';
import type { FavouriteDoctors } from '../useFavouriteDoctors';

interface Props {
  doctor: Pick<DoctorItem, 'id' | 'name' | 'isFavorite'>;
  favourites: FavouriteDoctors;
}

/** Adds a doctor to the patient's favourites, or removes the doctor. Hidden for guests. */
export function FavouriteButton({ doctor, favourites: { isGuest, isFavourite, toggle } }: Props) {
  const t = useText();
  // Must stay below useText, since React needs the same hooks in each render, even if isGuest
  // changes.
  if (isGuest) return null;
  const isSelected = isFavourite(doctor);
  return (
    <Press
      onPress={() => toggle(doctor)}
      pressedOpacity={0.6}
      accessibilityRole="switch"
      aria-checked={isSelected}
      accessibilityLabel={t('DoctorCards.favourite', { name: doctor.name })}
      style={styles.mark}
      {...renderAutomationIDs(AutomationIds.DOCTOR_LISTING_AUTOMATION.FAVOURITE_ICON)}
    >
      <Graphic
        // A new key restarts the animation after each change.
        key={String(isSelected)}
        source={isSelected ? DoctorImages.MARK_FAVOURITE : DoctorImages.UNMARK_FAVOURITE}
        style={styles.heart}
      />
    </Press>
  );
}

/**
 * The padding enlarges the touch area to 24 + 2 * 10 = 44 points, and the negative margin takes
 * the extra 20 back, so the layout still reserves 24.
 */
const styles = StyleSheet.create({
  mark: { alignSelf: 'flex-start', padding: 10, margin: -10 },
  heart: { width: 24, height: 24 },
});
