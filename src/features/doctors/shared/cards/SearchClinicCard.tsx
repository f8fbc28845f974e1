/*
 * Renders a clinic as one large button: a picture column with an optional doctor count, and a text
 * column with name, type, area and distance. The name is always there; each other text appears
 * only if its value is usable. The press carries no data, so the parent has to bind the clinic
 * into onPressCard. Search terms are highlighted in the name and the type, but not in the area.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { formatDistanceAway, parseKilometres } from '@/base/helpers/distances';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { ClinicItem } from '../../data/types';
import { HighlightedText } from './HighlightedText';

interface Props {
  clinicData: ClinicItem;
  onPressCard: () => void;
  /** Texts to highlight, from the search field. */
  searchTerms?: readonly string[];
  /**
   * Applied after the card's own row style, so it wins where both set a value.
   */
  style?: StyleProp<ViewStyle>;
}

const ids = AutomationIds.CLINIC_LISTING;

/** A clinic or hospital in a list. */
export function SearchClinicCard({ clinicData, onPressCard, searchTerms = [], style }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Without a count, 0 keeps the badge hidden instead of announcing a clinic with no doctors.
  const { name, clinicType, area, doctorCount = 0 } = clinicData;
  // The order matters: distance is read only if distanceInKm is null or undefined. A distanceInKm
  // of 0 is therefore kept, and the check for > 0 then hides the line, as it would for a result of
  // NaN.
  const distance = parseKilometres(clinicData.distanceInKm ?? clinicData.distance);
  return (
    <Press onPress={onPressCard} pressedOpacity={0.6} style={[styles.row, style]}>
      <View style={styles.picture}>
        <Graphic source={AppointmentIcons.INPERSON_ICON} style={styles.stand} />
        <Graphic
          source={clinicData.thumbnailUrl ?? clinicData.facilityThumbnailMobile?.[0]}
          resizeMode="cover"
          {...renderAutomationIDs(ids.CLINIC_IMAGE)}
          style={StyleSheet.absoluteFill}
        />
        {doctorCount > 0 && (
          <View style={styles.badge}>
            <Text style={styles.count} {...renderAutomationIDs(ids.DOCTORS_COUNT)}>
              {t('DoctorCards.doctors', { count: doctorCount })}
            </Text>
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <HighlightedText
          text={name}
          searchTerms={searchTerms}
          style={styles.name}
          {...renderAutomationIDs(ids.CLINIC_NAME)}
        />
        {!!clinicType && (
          <HighlightedText
            text={clinicType}
            searchTerms={searchTerms}
            style={styles.kind}
            {...renderAutomationIDs(ids.SPECIALITY)}
          />
        )}
        {!!area && (
          <View style={styles.place}>
            <Graphic source={CommonImages.LOCATION} style={styles.pin} />
            <Text style={styles.kind} {...renderAutomationIDs(ids.SPECIALITY_TEXT)}>
              {area}
            </Text>
          </View>
        )}
        {distance > 0 && (
          <Text style={styles.distance} {...renderAutomationIDs(ids.DISTANCE)}>
            {formatDistanceAway(distance)}
          </Text>
        )}
      </View>
    </Press>
  );
}

/**
 * The picture column is 116 wide and the card at least 116 high, so the picture is about square
 * beside short texts and grows with longer ones. The photo fills the column absolutely and is
 * rendered after the placeholder icon, which stays visible only while no photo covers it.
 * overflow: 'hidden' clips the photo to the rounded corners.
 */
const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      overflow: 'hidden',
      minHeight: 116,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: {
      width: 116,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary_100,
    },
    // The placeholder for a missing photo.
    stand: { width: 40, height: 40, tintColor: text.text_placeholder },
    badge: {
      position: 'absolute',
      start: 8,
      top: 8,
      paddingVertical: 2,
      paddingHorizontal: 8,
      borderRadius: 10,
      backgroundColor: surface.surface_card,
    },
    count: { ...typography.caption_bold, color: text.text_heading },
    texts: { flex: 1, justifyContent: 'center', gap: 4, padding: 12 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    kind: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    place: { flexDirection: 'row', gap: 4 },
    pin: { width: 18, height: 20 },
    distance: { ...typography.footer_bold, color: text.text_body },
  });
