/*
 * Turns one doctor into a list card with two kinds of press. getListedClinics chooses the clinics,
 * getConsultationModes derives the modes and their next free times from them, and the card names
 * the clinic of the first of those times. Pressing the doctor reports just that clinic; pressing a
 * time reports the consultation and its slot. Both go through onPressCard, so the parent decides
 * what follows. The tenure and favourite buttons are siblings of the doctor's button, so that
 * buttons don't nest.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CONSULTATION_TYPE } from '@/base/constants/appointments';
import { formatDistanceAway } from '@/base/helpers/distances';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { DoctorItem } from '../../data/types';
import type { FavouriteDoctors } from '../useFavouriteDoctors';
import { DoctorInfo } from './DoctorInfo';
import { FavouriteButton } from './FavouriteButton';
import { getListedClinics, formatFreeTime, getConsultationModes } from './freeTimes';
import { Tenure } from './Tenure';

const { AVAILABLE_DOCTOR_VW, LOCATION, NO_SLOT_AVAILABALE } = AutomationIds.DOCTOR_DETAIL;
const { DOCTOR_DETAILS_AVAILABLE } = AutomationIds.DOCTOR_LISTING_AUTOMATION;

type ConsultationMode = ReturnType<typeof getConsultationModes>[number];

/**
 * The selection that the booking receives. It contains no time if the user has pressed the doctor instead of a time.
 */
export interface DoctorCardSelection {
  /** The clinic that the card shows. */
  viaSpeciality_facilityID?: string;
  selectedConsultation?: ConsultationMode['consultation'];
  /**
   * Present whenever a time was pressed, because a mode without a slot is disabled.
   * viaSpeciality_facilityID stays unset then, and the slot carries its own qmxID.
   */
  slotDetails?: ConsultationMode['nextSlot'];
}

interface Props {
  item: DoctorItem;
  favourites: FavouriteDoctors;
  onPressCard: (choice: DoctorCardSelection) => void;
  /** Offers only video consultations. */
  filterOnlineConsultation?: boolean;
  /** The clinics that the list's filter contains, by name or id. */
  clinicFilter?: readonly string[];
  /** Texts to highlight, from the search field. */
  searchTerms?: readonly string[];
}

/** A doctor in a list: name, clinic and next free times. */
export function FilterDoctorListCard({ item, favourites, onPressCard, searchTerms, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // One day for the whole card: the visible times and the labels for screen readers are formatted
  // against the same value.
  const today = useToday();
  // Has to come before the modes, which are computed from these clinics and not from all clinics
  // of the doctor.
  const clinics = getListedClinics(item, rest.clinicFilter);
  // With filterOnlineConsultation set, only the mode 'online' passes; otherwise each mode does.
  // The filter runs before the choice of firstSlot, so the time of a hidden mode can't decide
  // which clinic is named.
  const consultationModes = getConsultationModes(item, clinics).filter(
    ({ mode }) => mode === 'online' || !rest.filterOnlineConsultation,
  );
  // The card shows the clinic of the first free time.
  const firstSlot = consultationModes.find(({ nextSlot }) => nextSlot)?.nextSlot;
  // The clinic with the first free time needn't be the first in the list. If clinics holds 102 and
  // then 101, and firstSlot has the qmxID 101, the card names 101. Without a match it falls back
  // to clinics[0], which is undefined for an empty list.
  const clinic = clinics.find(({ qmxId }) => qmxId === firstSlot?.qmxID) ?? clinics[0];
  // Three clinics give 2. One clinic gives 0 and none gives -1, and the check for > 0 hides the
  // text for both.
  const otherClinicCount = clinics.length - 1;
  // facility steps in when no clinic is listed or the clinic has no name. If that is missing too,
  // the row with the place is left out.
  const clinicName = clinic?.name ?? item.facility?.[0];

  return (
    <View style={styles.card} {...renderAutomationIDs(AVAILABLE_DOCTOR_VW)}>
      <View style={styles.doctor}>
        {/* This label contains a button itself, so it must be outside the button that opens the doctor. */}
        {!!item.doctorTenureLabel && <Tenure tenure={item.doctorTenureLabel} />}
        <Press
          onPress={() => onPressCard({ viaSpeciality_facilityID: clinic?.qmxId })}
          pressedOpacity={0.6}
          style={styles.doctor}
        >
          <View style={!favourites.isGuest && styles.besideMark}>
            <DoctorInfo doctor={{ ...item, doctorTenureLabel: undefined }} searchTerms={searchTerms} />
          </View>
          {!!clinicName && (
            <View style={styles.place}>
              <Graphic
                source={CommonImages.LOCATION}
                style={styles.icon}
                {...renderAutomationIDs(LOCATION)}
              />
              <Text style={styles.placeText}>
                {clinicName}
                {otherClinicCount > 0 && ` ${t('DoctorCards.moreClinics', { count: otherClinicCount })}`}
                {!!clinic?.distanceInKm && ` · ${formatDistanceAway(clinic.distanceInKm)}`}
              </Text>
            </View>
          )}
        </Press>
        <View style={styles.mark}>
          <FavouriteButton doctor={item} favourites={favourites} />
        </View>
      </View>
      <View style={styles.ways}>
        {consultationModes.map(({ mode, consultation, nextSlot }) => (
          <Press
            key={mode}
            disabled={!nextSlot}
            // Many doctors have the same times, so screen readers also read the doctor's name.
            accessibilityLabel={joinLabels(
              `${t(consultation.name)} ${nextSlot ? formatFreeTime(nextSlot.startTime, today) : t('DoctorCards.noTimes')}`,
              item.name,
            )}
            onPress={() => onPressCard({ selectedConsultation: consultation, slotDetails: nextSlot })}
            pressedOpacity={0.6}
            style={[styles.way, !nextSlot && styles.fullWay]}
          >
            <View style={styles.mode}>
              <Graphic source={pictures[consultation.value]} style={styles.icon} />
              <Text style={styles.modeText}>{t(consultation.name)}</Text>
            </View>
            <Text
              style={nextSlot ? styles.time : styles.noTime}
              {...renderAutomationIDs(nextSlot ? DOCTOR_DETAILS_AVAILABLE : NO_SLOT_AVAILABALE)}
            >
              {nextSlot ? formatFreeTime(nextSlot.startTime, today) : t('DoctorCards.noTimes')}
            </Text>
          </Press>
        ))}
      </View>
    </View>
  );
}

/**
 * Indexed by consultation.value, so a new consultation type needs an entry here, or its button
 * gets an undefined picture. The component reads this only while rendering, after the module has
 * loaded, so it may stand below.
 */
const pictures = {
  [CONSULTATION_TYPE.IN_PERSON_OBJ.value]: DoctorImages.IN_PERSON_CONSULT,
  [CONSULTATION_TYPE.ONLINE_OBJ.value]: DoctorImages.VIDEO_CONSULT,
};

/**
 * besideMark keeps 36 points free: 24 for the heart of FavouriteButton and 12 of space. The mark
 * lies absolutely over that corner and takes no room itself, so a larger heart needs a larger
 * margin here. flex: 1 on way lets two modes share the row equally and a single mode fill it.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    doctor: { gap: 12 },
    besideMark: { marginEnd: 36 },
    mark: { position: 'absolute', top: 0, end: 0 },
    place: { flexDirection: 'row', gap: 8 },
    placeText: { ...typography.content_regular, flex: 1, color: text.text_body },
    icon: { width: 20, height: 20 },
    ways: { flexDirection: 'row', gap: 8 },
    way: {
      flex: 1,
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    fullWay: { backgroundColor: surface.page_background },
    mode: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    modeText: { ...typography.content_bold, flex: 1, color: text.text_heading },
    time: { ...typography.footer_bold, color: text.action },
    noTime: { ...typography.footer_medium, color: text.text_body },
  });
