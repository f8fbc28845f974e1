import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { doctorIsAssigned } from '@/base/analytics/events/assignedDoctor';
import { TIME_FORMAT } from '@/base/constants/app';
import { inUserLanguage } from '@/base/helpers/datesLibrary';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Graphic } from '../images/Graphic';
import { letters } from './letters';
import { inOneBreath } from '../visibility/inOneBreath';

/** A doctor, as the search for an instant consultation answers it. */
interface Doctor {
  name?: string;
  specialization?: string;
  languages?: string | string[];
  profileImageWeb?: string;
  availableOnlineSlot?: { startTime?: string };
}

interface Props {
  /** The first one is shown; an empty record counts as an empty list. */
  DoctorData?: Doctor[] | Record<string, never>;
  screenName?: string;
  referrerPage?: string;
}

/** The doctor assigned to an instant consultation. */
export function DoctorCard({ DoctorData, screenName, referrerPage }: Props) {
  const t = useText();
  const styles = DoctorCardStyle(legacyTheme);
  const doctor: Doctor = (Array.isArray(DoctorData) && DoctorData[0]) || {};
  const { name, specialization } = doctor;
  const startTime = doctor.availableOnlineSlot?.startTime;

  useEffect(() => {
    doctorIsAssigned({ name, specialization, startTime }, screenName, referrerPage);
  }, [name, specialization, startTime]);

  const availability = startTime
    ? t('DoctorCard.nextSlot', { time: inUserLanguage(startTime, TIME_FORMAT) })
    : '';
  return (
    <View style={styles.card}>
      <View style={styles.doctor}>
        <Graphic
          source={doctor.profileImageWeb || DoctorImages.DOCTOR_PLACEHOLDER}
          resizeMode="cover"
          style={styles.photo}
        />
        <View style={styles.texts}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.speciality}>{specialization}</Text>
          {!!doctor.languages?.length && (
            <Text style={styles.languages}>{inOneBreath(...[doctor.languages].flat())}</Text>
          )}
        </View>
      </View>
      {!!availability && (
        <View style={styles.availability}>
          <Graphic source={DoctorImages.VIDEO_CONSULT} style={styles.video} />
          <Text style={styles.availabilityText}>
            {getFormattedTextParts(availability).map(({ text, isBold }) => (
              <Text key={text} style={isBold && styles.time}>
                {text}
              </Text>
            ))}
          </Text>
        </View>
      )}
    </View>
  );
}

const DoctorCardStyle = (theme: LegacyTheme) => {
  const { colors, fonts } = theme;
  return StyleSheet.create({
    card: { borderWidth: 1, borderRadius: 8, borderColor: colors.darkBlue, backgroundColor: colors.card },
    doctor: { flexDirection: 'row', gap: 12, padding: 16 },
    photo: { width: 50, height: 50, borderRadius: 25, overflow: 'hidden' },
    texts: { flex: 1, gap: 4 },
    name: letters(theme, 'bold', 16, colors.tangaroa),
    speciality: letters(theme, 'semiBold', 14, colors.inputPlaceholderColor),
    languages: letters(theme, 'semiBold', 12, colors.inputPlaceholderColor),
    availability: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingVertical: 8,
      paddingHorizontal: 16,
      borderBottomStartRadius: 7,
      borderBottomEndRadius: 7,
      backgroundColor: colors.lightBlueBackground,
    },
    video: { width: 18, height: 18 },
    availabilityText: { ...letters(theme, 'semiBold', 14, colors.tangaroa), flex: 1 },
    time: fonts.DAVuved.bold,
  });
};
