import { AnswerScreen } from '../components/AnswerScreen';
import { RiskFactorSelectionView } from '../components/RiskFactorSelectionView';
import { RiskFactorSummary } from '../components/RiskFactorSummary';
import { choiceSent, isAnswered, risksOf, type Risks } from '../logic/answers';
import { joinedWith } from '../logic/meanwhile';
import type { AnswerKind } from '../logic/useAnswerEdit';

const kind: AnswerKind<Risks> = {
  name: 'HealthProfile.risks',
  from: risksOf,
  missing: value => (isAnswered(value) ? undefined : 'HealthProfile.rfError'),
  membersOf: value => choiceSent(value, 'noRisk'),
  join: joinedWith,
  closesOnFirst: true,
};

/** The risk factors of the patient in use, with the surgeries. */
export const RiskFactorDetails = () => (
  <AnswerScreen
    kind={kind}
    summary={shown => <RiskFactorSummary {...shown} />}
    choice={changed => <RiskFactorSelectionView {...changed} />}
  />
);
