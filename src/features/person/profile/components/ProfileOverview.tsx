import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { mobileNumberFormatter } from '@/base/helpers/contactDetails';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { CompleteProfileCard } from './CompleteProfileCard';
import { EmailLine } from './EmailLine';
import { ProfileFacts } from './ProfileFacts';
import { ProfileHeaderLine, ProfileHeader } from './ProfileHeader';

/** The account holder's profile. An invitation to complete it comes first. */
export function ProfileOverview({ patient }: { patient: Patient }) {
  const { navigate } = useNavigation();
  const mobile = patient.telecom?.find(({ system }) => system === 'phone')?.value;
  return (
    <SensitiveView>
      <View style={styles.content}>
        <ProfileHeader patient={patient}>
          <LeftToRight>
            <ProfileHeaderLine>{mobileNumberFormatter(mobile)}</ProfileHeaderLine>
          </LeftToRight>
        </ProfileHeader>
        {isProfileIncomplete({ resource: patient }) && <CompleteProfileCard />}
        <ProfileFacts
          patient={patient}
          onRenew={() => navigate('CompleteProfile', { isEdit: true, isEmirateExpired: true })}
        >
          <EmailLine patient={patient} />
        </ProfileFacts>
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
