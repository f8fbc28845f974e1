import { AnswerScreen } from '../components/AnswerScreen';
import { RiskFactorChoice } from '../components/RiskFactorChoice';
import { isAnswered, membersOf, risksOf, type Risks } from '../logic/answers';
import type { AnswerKind } from '../logic/useAnswerEdit';

const kind: AnswerKind<Risks> = {
  name: 'HealthProfile.risks',
  missing: 'HealthProfile.chooseOne',
  from: risksOf,
  isAnswered,
  membersOf: (now, before) => membersOf(now, before, 'noRisk'),
};

/** The risk factors of the patient in use, with the surgeries. */
export const RiskFactorDetails = () => (
  <AnswerScreen kind={kind}>{shown => <RiskFactorChoice {...shown} />}</AnswerScreen>
);
