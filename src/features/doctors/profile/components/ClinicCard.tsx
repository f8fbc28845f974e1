import { StyleSheet, Text, View } from 'react-native';
import { distanceAway } from '@/base/helpers/distances';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { DoctorFacility } from '../../data/types';
import { ReachClinic } from '../../shared/ReachClinic';

/** One of a doctor's clinics, and how to reach it. */
export function ClinicCard({ clinicData }: { clinicData: DoctorFacility }) {
  const styles = Styles(useTokenizedTheme());
  const { facilityName, area, facilityLat, facilityLong, contact } = clinicData;
  const distance = Number(clinicData.distance);
  const away = distance > 0 && distanceAway(distance);
  return (
    <View style={styles.card}>
      <Text style={styles.name}>{facilityName}</Text>
      <Text style={styles.place}>{[area, away].filter(Boolean).join(' · ')}</Text>
      <ReachClinic
        name={facilityName}
        contact={contact}
        location={facilityLat && facilityLong && `${facilityLat},${facilityLong}`}
      />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: border.border_default },
    name: { ...typography.subhead_bold, color: text.text_heading },
    place: { ...typography.content_regular, marginBottom: 4, color: text.text_body },
  });
