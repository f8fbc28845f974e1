import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { mobileNumberFormatter } from '@/base/helpers/contactDetails';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { needsCompleting } from '@/server/session/profileEntry';
import { CompleteInvitation } from './CompleteInvitation';
import { EmailLine } from './EmailLine';
import { ProfileFacts } from './ProfileFacts';
import { HeadLine, ProfileHead } from './ProfileHead';

/** The account holder's profile. What still has to be done comes first. */
export function ProfileOverview({ patient }: { patient: Patient }) {
  const { navigate } = useNavigation();
  const mobile = patient.telecom?.find(({ system }) => system === 'phone')?.value;
  return (
    <SensitiveView>
      <View style={styles.content}>
        <ProfileHead patient={patient}>
          <LeftToRight>
            <HeadLine>{mobileNumberFormatter(mobile)}</HeadLine>
          </LeftToRight>
        </ProfileHead>
        {needsCompleting({ resource: patient }) && <CompleteInvitation />}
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
