import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderHTML } from '@/components/html/RenderHTML';
import type { CmsFacilityAttributes } from '../../data/types';
import { ClinicContactButtons } from '../../shared/ClinicContactButtons';
import { clinicAddress, clinicName } from '../logic/clinicFacts';

/** The address of a clinic, with buttons to call it and to show it on the map. */
export function ClinicAbout({ clinic }: { clinic: CmsFacilityAttributes }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { facilityLatitude, facilityLongitude } = clinic;
  const location = facilityLatitude && facilityLongitude && `${facilityLatitude},${facilityLongitude}`;
  return (
    <View style={styles.whole}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t(clinic.facility === 'Hospital' ? 'clinic.txtAboutHospital' : 'clinic.txtAbout')}
      </Text>
      <RenderHTML text={clinicAddress(clinic)} />
      <ClinicContactButtons
        name={clinicName(clinic)}
        ids={{ call: 'CIRCLE_CALL_GRAY', location: 'CIRCLE_LOATION_GRAY' }}
        contact={clinic.contactDetails}
        location={location}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    heading: { ...typography.headline_bold, color: text.text_heading },
  });
