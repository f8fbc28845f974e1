import { StyleSheet, Text, View } from 'react-native';
import { formatDistanceAway, parseKilometres } from '@/base/helpers/distances';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import type { DoctorFacility } from '../../data/types';
import { ClinicContactButtons } from '../../shared/ClinicContactButtons';

/** One of a doctor's clinics, with buttons to call it and to show it on the map. */
export function ClinicCard({ clinicData }: { clinicData: DoctorFacility }) {
  const styles = Styles(useTokenizedTheme());
  const { facilityName, area, facilityLat, facilityLong, contact } = clinicData;
  const distance = parseKilometres(clinicData.distance);
  const distanceText = distance > 0 && formatDistanceAway(distance);
  return (
    <View style={styles.card}>
      <View style={styles.clinic}>
        <Graphic
          source={clinicData.facilityThumbnailMobile?.[0]}
          resizeMode="cover"
          style={styles.picture}
          {...renderAutomationIDs('clinic_Image')}
        />
        <View style={styles.texts}>
          <Text style={styles.name} {...renderAutomationIDs('clinic_Name')}>
            {facilityName}
          </Text>
          {!!clinicData.clinicType && (
            <Text style={styles.place} {...renderAutomationIDs('speciality_Text')}>
              {clinicData.clinicType}
            </Text>
          )}
          <Text style={styles.place} {...renderAutomationIDs('area')}>
            {[area, distanceText].filter(Boolean).join(' · ')}
          </Text>
        </View>
      </View>
      <ClinicContactButtons
        name={facilityName}
        ids={{ call: 'call_icon', location: 'location' }}
        contact={contact}
        alwaysShowsCall
        location={facilityLat && facilityLong && `${facilityLat},${facilityLong}`}
      />
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: border.border_default },
    name: { ...typography.subhead_bold, color: text.text_heading },
    clinic: { flexDirection: 'row', gap: 12 },
    picture: { width: 88, height: 88, borderRadius: 10, overflow: 'hidden' },
    texts: { flex: 1, gap: 4 },
    place: { ...typography.content_regular, color: text.text_body },
  });
