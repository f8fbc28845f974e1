import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatDistanceAway } from '@/base/helpers/distances';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { BookableDoctor } from '@/features/doctors/data/types';
import { DoctorInfo } from '@/features/doctors/shared/cards/DoctorInfo';
import { FavouriteButton } from '@/features/doctors/shared/cards/FavouriteButton';
import { formatFreeTime } from '@/features/doctors/shared/cards/freeTimes';
import type { FavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { isVideo } from '../shared/modes';
import type { BookableVisit } from '../shared/soonestVisit';

const { CONSULTATION_IMAGE, CONSULTATION_TYPE_VALUE } = AutomationIds.DOCTOR_BOOK_APPOINTMENT;

interface Props {
  doctor: BookableDoctor;
  /** The doctor's next free time, if there is one. */
  visit?: BookableVisit;
  favourites?: FavouriteDoctors;
  /** Opens the doctor's page. */
  onPressDoctor?: () => void;
  /** The buttons of the card. */
  children?: ReactNode;
}

/** A doctor with the next free time, the place and the kind of visit. */
export function DoctorCard({ doctor, visit, favourites, onPressDoctor, children }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  const item = { ...doctor, imageUrl: doctor.profileImageWeb, facilityDetails: undefined };
  const getPlace = ({ mode, clinic }: BookableVisit) => {
    const { facilityName, distanceInKM: km } = clinic;
    const distance = km && formatDistanceAway(km);
    return isVideo(mode) ? t(mode.name) : [facilityName, distance].filter(Boolean).join(' · ');
  };
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        {onPressDoctor ? (
          <Press onPress={onPressDoctor} pressedOpacity={0.6} style={styles.doctor}>
            <DoctorInfo doctor={item} />
          </Press>
        ) : (
          <View style={styles.doctor}>
            <DoctorInfo doctor={item} />
          </View>
        )}
        {favourites && <FavouriteButton doctor={item} favourites={favourites} />}
      </View>
      <View style={styles.next}>
        {visit ? (
          <>
            <Graphic
              source={isVideo(visit.mode) ? DoctorImages.VIDEO_CONSULT : DoctorImages.IN_PERSON_CONSULT}
              style={styles.icon}
              {...renderAutomationIDs(CONSULTATION_IMAGE)}
            />
            <View style={styles.texts}>
              <Text style={styles.time}>{formatFreeTime(visit.slot.startTime, today)}</Text>
              <Text style={styles.place} {...renderAutomationIDs(CONSULTATION_TYPE_VALUE)}>
                {getPlace(visit)}
              </Text>
            </View>
          </>
        ) : (
          <Text style={styles.place}>{t('DoctorCards.noTimes')}</Text>
        )}
      </View>
      {children}
    </View>
  );
}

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
    top: { flexDirection: 'row', gap: 12 },
    doctor: { flex: 1 },
    next: {
      flexDirection: 'row',
      gap: 12,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_primary_lighter,
    },
    icon: { width: 24, height: 24 },
    texts: { flex: 1, gap: 2 },
    time: { ...typography.content_bold, color: text.text_heading },
    place: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
  });
