/*
 * Shows the allergies and lets the user change them. The config tells `AnswerScreen` how to read,
 * check, merge and convert the answer, and the two render functions supply the views.
 */
import { AllergiesSelection } from '../components/AllergiesSelection';
import { AllergySummary } from '../components/AllergySummary';
import { AnswerScreen } from '../components/AnswerScreen';
import { allergiesOf, toEntry, isAnswered, type Allergies } from '../logic/answers';
import { mergeChoice } from '../logic/mergeChoice';
import type { AnswerConfig } from '../logic/useAnswerEdit';

const config: AnswerConfig<Allergies> = {
  name: 'HealthProfile.allergies',
  from: allergiesOf,
  // Returns the text key of the error, or `undefined` if nothing is missing.
  missing: value => (isAnswered(value) ? undefined : 'HealthProfile.rfError'),
  toEntry: value => toEntry(value, 'noAllergy'),
  merge: mergeChoice,
  closesOnFirst: true,
};

/** The allergies of the active patient. */
export const AllergiesDetails = () => (
  <AnswerScreen
    config={config}
    renderSummary={props => <AllergySummary {...props} />}
    renderChoice={props => <AllergiesSelection {...props} />}
  />
);
