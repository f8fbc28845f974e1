import { useText, type TextKey } from '@/base/texts/text';
import type { Questions } from '../../logic/questions';
import type { Doubt } from '../../logic/doubts';
import type { Answers } from '../logic/answers';
import { notedText } from '../logic/meanwhile';
import type { Step } from '../logic/steps';
import { AllergiesSelection } from './AllergiesSelection';
import { BloodGroupSelectionView } from './BloodGroupSelectionView';
import { MeasureEntry } from './MeasureEntry';
import { RiskFactorSelectionView } from './RiskFactorSelectionView';

interface Props {
  step: Step;
  questions: Questions;
  answers: Answers;
  onAnswer: (changed: Partial<Answers>) => void;
  fault?: TextKey;
  /** What others have noted against "none". */
  noted: readonly string[];
  /** What is asked about a number that was typed. */
  doubt?: Doubt;
  onSure: () => void;
}

/** What one answers on a page of the first questions. */
export function StepBody({ step, questions, answers, onAnswer, fault, noted, ...given }: Props) {
  const t = useText();
  const error = fault ? t(fault) : notedText(t, questions, noted);
  switch (step) {
    case 'height':
    case 'weight':
      return (
        <MeasureEntry
          key={step}
          kind={step}
          value={answers[step]}
          onChange={value => onAnswer({ [step]: value })}
          {...given}
        />
      );
    case 'blood':
      return (
        <BloodGroupSelectionView
          questions={questions}
          value={answers.blood}
          onChange={blood => onAnswer({ blood })}
          isChecked={!!fault}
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
