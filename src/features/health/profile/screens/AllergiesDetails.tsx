import { AllergyChoice } from '../components/AllergyChoice';
import { AnswerScreen } from '../components/AnswerScreen';
import { allergiesOf, isAnswered, membersOf, type Allergies } from '../logic/answers';
import type { AnswerKind } from '../logic/useAnswerEdit';

const kind: AnswerKind<Allergies> = {
  name: 'HealthProfile.allergies',
  missing: 'HealthProfile.chooseOne',
  from: allergiesOf,
  isAnswered,
  membersOf: (now, before) => membersOf(now, before, 'noAllergy'),
};

/** What the patient in use is allergic to. */
export const AllergiesDetails = () => (
  <AnswerScreen kind={kind}>{shown => <AllergyChoice {...shown} />}</AnswerScreen>
);
