import { DONT_KNOW } from '@/base/constants/health';
import { AnswerScreen } from '../components/AnswerScreen';
import { BloodGroupSelectionView } from '../components/BloodGroupSelectionView';
import { BloodGroupSummary } from '../components/BloodGroupSummary';
import { bloodOf, type Blood } from '../logic/answers';
import { isBloodComplete } from '../logic/steps';
import type { AnswerKind } from '../logic/useAnswerEdit';

const kind: AnswerKind<Blood> = {
  name: 'HealthSummary.bloodGroup',
  from: ({ blood }) => bloodOf(blood),
  missing(value) {
    if (isBloodComplete(value)) return undefined;
    return value.bloodGroup ? 'HealthProfile.selectRh' : 'HealthProfile.bloodTypeValidationError';
  },
  membersOf: ({ bloodGroup, rhesusFactor }) => ({
    blood: { bloodGroup, ...(rhesusFactor && { rhesusFactor }) },
  }),
  reported: ({ bloodGroup, rhesusFactor }) => ({
    blood_group_type: bloodGroup + (rhesusFactor === DONT_KNOW ? '' : rhesusFactor),
  }),
};

/** The blood group of the patient in use. */
export const BloodGroupDetails = () => (
  <AnswerScreen
    kind={kind}
    summary={shown => <BloodGroupSummary {...shown} />}
    choice={({ error, ...changed }) => <BloodGroupSelectionView {...changed} isChecked={!!error} />}
  />
);
