/*
 * Chooses the input component for the current step and connects it to the answers. Each component
 * gets its own part of `answers` and reports back through `onAnswer` with just that part, so the
 * parent has to merge it into the rest. Nothing is stored here. The remaining props, `typo` and
 * `onConfirm`, matter only to the two steps with a number.
 */
import { useText, type TextKey } from '@/base/texts/text';
import type { Questions } from '../../logic/questions';
import type { PossibleTypo } from '../../logic/typos';
import type { Answers } from '../logic/answers';
import { getAddedMeanwhileText } from '../logic/mergeChoice';
import type { Step } from '../logic/steps';
import { AllergiesSelection } from './AllergiesSelection';
import { BloodGroupSelectionView } from './BloodGroupSelectionView';
import { MeasurementField } from './MeasurementField';
import { RiskFactorSelectionView } from './RiskFactorSelectionView';

interface Props {
  step: Step;
  questions: Questions;
  answers: Answers;
  onAnswer: (changed: Partial<Answers>) => void;
  errorKey?: TextKey;
  /** The entries that others have added although the user has chosen "none". */
  addedMeanwhile: readonly string[];
  /** A possible typing error in the number. */
  typo?: PossibleTypo;
  onConfirm: () => void;
}

/** The input fields on a page of the first questions. */
export function StepBody({ step, questions, answers, onAnswer, errorKey, addedMeanwhile, ...rest }: Props) {
  const t = useText();
  // An error from the check takes precedence. The note about entries added by others appears only
  // when there is no such error.
  const error = errorKey ? t(errorKey) : getAddedMeanwhileText(t, questions, addedMeanwhile);
  switch (step) {
    // Both steps use the same component, so without the `key` React would keep its instance,
    // including the focus state, when one follows the other. `[step]` writes the number to the
    // answer of the same name: { weight: '72' } on the page for the weight.
    case 'height':
    case 'weight':
      return (
        <MeasurementField
          key={step}
          kind={step}
          value={answers[step]}
          onChange={value => onAnswer({ [step]: value })}
          {...rest}
        />
      );
    // This step gets no error text, just the fact that there is an error.
    case 'blood':
      return (
        <BloodGroupSelectionView
          questions={questions}
          value={answers.blood}
          onChange={blood => onAnswer({ blood })}
          isChecked={!!errorKey}
        />
      );
    case 'risks':
      return (
        <RiskFactorSelectionView
          questions={questions}
          value={answers.risks}
          onChange={risks => onAnswer({ risks })}
          error={error}
        />
      );
    case 'allergies':
      return (
        <AllergiesSelection
          questions={questions}
          value={answers.allergies}
          onChange={allergies => onAnswer({ allergies })}
          error={error}
        />
      );
  }
}
