import { StyleSheet, Text, View } from 'react-native';
import { distanceAway } from '@/base/helpers/distances';
import { RenderHTML } from '@/components/html/RenderHTML';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { metresBetween } from '@/features/places/shared/distance';
import { parseLatLong } from '@/features/places/shared/latLong';
import type { CmsFacilityAttributes } from '../../data/types';
import { ReachClinic } from '../../shared/ReachClinic';
import { usePlace } from '@/features/places/shared/usePlace';
import { clinicAddress, clinicName } from '../logic/clinicFacts';

/** Where a clinic is, how far away, and how to reach it. */
export function ClinicAbout({ clinic }: { clinic: CmsFacilityAttributes }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { lat, long } = usePlace();
  const { facilityLatitude, facilityLongitude } = clinic;
  const location = facilityLatitude && facilityLongitude && `${facilityLatitude},${facilityLongitude}`;
  const [there, here] = [parseLatLong(location), parseLatLong(`${lat},${long}`)];
  return (
    <View style={styles.whole}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t(clinic.facility === 'Hospital' ? 'clinic.txtAboutHospital' : 'clinic.txtAbout')}
      </Text>
      <RenderHTML theme={theme} text={clinicAddress(clinic)} />
      {there && here && (
        <Text style={styles.distance}>{distanceAway(metresBetween(here, there) / 1000)}</Text>
      )}
      <ReachClinic name={clinicName(clinic)} contact={clinic.contactDetails} location={location} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    heading: { ...typography.headline_bold, color: text.text_heading },
    distance: { ...typography.content_bold, marginBottom: 4, color: text.text_body },
  });
