/*
 * Draws a clinic or hospital as a row that acts as a radio button: a picture, the name, the
 * distance if known, and a check mark if selected. The row keeps no state. A press hands the item
 * to the caller, who must then pass it in again with `selected` set for the row to change.
 */
import type { Extension } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { formatDistance } from '@/base/helpers/distances';
import { getExtension } from '@/base/helpers/fhir';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { joinLabels } from '../visibility/joinLabels';
import { legacyTextStyle } from './legacyTextStyle';

/** A clinic or hospital in an answer of the clinic search. */
export interface FacilityItem {
  /**
   * Only the first picture is used; it covers the icon that is drawn beneath it.
   */
  facilityThumbnailMobile?: string[] | null;
  /**
   * Preferred over `facilityName`, which is used if this is missing or empty.
   */
  name?: string;
  facilityName?: string;
  extension?: Extension[] | null;
  /** In kilometres. */
  distance?: number | null;
  /** Set by the caller for the selected row. */
  selected?: boolean;
}

/**
 * Generic, so that `onSelectRow` gives the caller its own type of item back, with all the fields
 * that this card doesn't know.
 */
interface Props<Item> {
  item: Item;
  onSelectRow: (item: Item) => void;
}

/**
 * Prefers the ready-made text of the `distance` extension to the number. An extension "3 km away"
 * wins over a `distance` of 3. Without either, the result is an empty string, which hides the
 * line.
 */
function getDistanceText({ extension, distance }: FacilityItem) {
  const distanceText = getExtension(extension, 'distance');
  // Compared with null because 0 is a real distance: it is shown as "0 km", whereas a plain
  // truthiness check would hide it.
  return distanceText || (distance == null ? '' : formatDistance(distance));
}

/** One row of a list in which the user selects a clinic or hospital. */
export function SelectFacilityCard<Item extends FacilityItem>({ item, onSelectRow }: Props<Item>) {
  const styles = Styles(legacyTheme);
  // `||` rather than `??`, so that an empty `name` falls through to the next one too.
  const name = item.name || item.facilityName || '';
  const distance = getDistanceText(item);
  // Turns a missing `selected` into false, so that screen readers are told of an unchecked radio
  // button.
  const isSelected = item.selected === true;
  return (
    <Press
      onPress={() => onSelectRow(item)}
      style={[styles.card, isSelected && styles.selectedCard]}
      pressedOpacity={0.7}
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={joinLabels(name, distance)}
    >
      <View style={styles.picture}>
        <Graphic source={AppointmentIcons.INPERSON_ICON} style={styles.stand} />
        <Graphic
          source={item.facilityThumbnailMobile?.[0]}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
          {...renderAutomationIDs('doctor_Photo')}
        />
      </View>
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={2} {...renderAutomationIDs('name')}>
          {name}
        </Text>
        {distance !== '' && (
          <Text style={styles.distance} {...renderAutomationIDs('DISTANCE')}>
            {distance}
          </Text>
        )}
      </View>
      {isSelected && (
        <Graphic
          source={CommonImages.IC_CHECK_BLUE}
          style={styles.check}
          {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.IC_CHECK_BLUE)}
        />
      )}
    </Press>
  );
}

/**
 * The check mark lies over the top corner at the end and is 32 wide; the `paddingEnd` of 36 keeps
 * the texts clear of it. The picture's radius of 7 is the card's 8 less its border of 1.
 */
const Styles = (theme: LegacyTheme) => {
  const { colors } = theme;
  return StyleSheet.create({
    card: {
      flexDirection: 'row',
      minHeight: 88,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: colors.aliceWhite,
      backgroundColor: colors.card,
    },
    selectedCard: { borderColor: colors.darkBlue },
    picture: {
      width: 88,
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      borderTopStartRadius: 7,
      borderBottomStartRadius: 7,
      backgroundColor: colors.muted,
    },
    // Shown if there is no photo.
    stand: { width: 32, height: 32, tintColor: colors.subText },
    texts: {
      flex: 1,
      justifyContent: 'center',
      gap: 4,
      paddingVertical: 8,
      paddingStart: 12,
      paddingEnd: 36,
    },
    name: legacyTextStyle(theme, 'semiBold', 15, colors.tangaroa),
    distance: legacyTextStyle(theme, 'regular', 13, colors.subText),
    check: { position: 'absolute', top: 0, end: 0, width: 32, height: 32 },
  });
};
