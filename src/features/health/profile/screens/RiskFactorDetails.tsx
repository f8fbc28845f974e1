/*
 * Shows the risk factors and lets the user change them, with the same flow as the allergies: the
 * config handles the answer, and the render functions supply the views.
 */
import { AnswerScreen } from '../components/AnswerScreen';
import { RiskFactorSelectionView } from '../components/RiskFactorSelectionView';
import { RiskFactorSummary } from '../components/RiskFactorSummary';
import { toEntry, isAnswered, risksOf, type Risks } from '../logic/answers';
import { mergeChoice } from '../logic/mergeChoice';
import type { AnswerConfig } from '../logic/useAnswerEdit';

const config: AnswerConfig<Risks> = {
  name: 'HealthProfile.risks',
  from: risksOf,
  // `undefined` means that the answer is complete. Otherwise this is the text key of the error.
  missing: value => (isAnswered(value) ? undefined : 'HealthProfile.rfError'),
  toEntry: value => toEntry(value, 'noRisk'),
  merge: mergeChoice,
  closesOnFirst: true,
};

/** The risk factors of the active patient, including surgeries. */
export const RiskFactorDetails = () => (
  <AnswerScreen
    config={config}
    renderSummary={props => <RiskFactorSummary {...props} />}
    renderChoice={props => <RiskFactorSelectionView {...props} />}
  />
);
