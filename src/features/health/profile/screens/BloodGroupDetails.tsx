/*
 * Shows the blood group and lets the user change it. The config reads, checks and converts the
 * answer for `AnswerScreen`. The selection view gets no error text, only `isChecked`, which is
 * true while there is an error.
 */
import { DONT_KNOW } from '@/base/constants/health';
import { AnswerScreen } from '../components/AnswerScreen';
import { BloodGroupSelectionView } from '../components/BloodGroupSelectionView';
import { BloodGroupSummary } from '../components/BloodGroupSummary';
import { bloodOf, type Blood } from '../logic/answers';
import { isBloodComplete } from '../logic/steps';
import type { AnswerConfig } from '../logic/useAnswerEdit';

const config: AnswerConfig<Blood> = {
  name: 'HealthSummary.bloodGroup',
  from: ({ blood }) => bloodOf(blood),
  // The error names the next thing to choose: the group first, then the Rh factor once a group is
  // there.
  missing(value) {
    if (isBloodComplete(value)) return undefined;
    return value.bloodGroup ? 'HealthProfile.selectRh' : 'HealthProfile.bloodTypeValidationError';
  },
  // An empty Rh factor is left out of the entry altogether.
  toEntry: ({ bloodGroup, rhesusFactor }) => ({
    blood: { bloodGroup, ...(rhesusFactor && { rhesusFactor }) },
  }),
  // An unknown Rh factor adds nothing, so the type is then the group alone.
  toAnalytics: ({ bloodGroup, rhesusFactor }) => ({
    blood_group_type: bloodGroup + (rhesusFactor === DONT_KNOW ? '' : rhesusFactor),
  }),
};

/** The blood group of the active patient. */
export const BloodGroupDetails = () => (
  <AnswerScreen
    config={config}
    renderSummary={props => <BloodGroupSummary {...props} />}
    renderChoice={({ error, ...props }) => <BloodGroupSelectionView {...props} isChecked={!!error} />}
  />
);
