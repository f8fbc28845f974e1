import { AllergiesSelection } from '../components/AllergiesSelection';
import { AllergySummary } from '../components/AllergySummary';
import { AnswerScreen } from '../components/AnswerScreen';
import { allergiesOf, choiceSent, isAnswered, type Allergies } from '../logic/answers';
import { joinedWith } from '../logic/meanwhile';
import type { AnswerKind } from '../logic/useAnswerEdit';

const kind: AnswerKind<Allergies> = {
  name: 'HealthProfile.allergies',
  from: allergiesOf,
  missing: value => (isAnswered(value) ? undefined : 'HealthProfile.rfError'),
  membersOf: value => choiceSent(value, 'noAllergy'),
  join: joinedWith,
  closesOnFirst: true,
};

/** What the patient in use is allergic to. */
export const AllergiesDetails = () => (
  <AnswerScreen
    kind={kind}
    summary={shown => <AllergySummary {...shown} />}
    choice={changed => <AllergiesSelection {...changed} />}
  />
);
