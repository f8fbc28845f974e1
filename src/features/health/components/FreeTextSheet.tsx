/*
 * Holds the rows while they are edited and gives the parent only the cleaned answers, when the
 * sheet calls onDone. toRows makes the rows from the saved texts, and fromRows derives the answers
 * from them on each render.
 */
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { AnswerSheet } from './AnswerSheet';
import { FreeTextRows, toRows, fromRows } from './FreeTextRows';

interface Props {
  title: string;
  texts: readonly string[];
  onDone: (texts: string[]) => void;
}

/** A sheet for answers in the user's own words, such as surgeries. */
export function FreeTextSheet({ title, texts, onDone }: Props) {
  const t = useText();
  // The state is the rows, not the answers: fromRows would drop the empty row in which the next
  // answer is typed.
  const [rows, setRows] = useRestorableState('own answers', () => toRows(texts));
  const answers = fromRows(rows);
  return (
    <AnswerSheet
      title={title}
      button={t('HealthProfileOnboarding.btnAdd')}
      answers={answers}
      previousAnswers={texts}
      onDone={() => onDone(answers)}
    >
      <FreeTextRows
        rows={rows}
        onChange={setRows}
        placeholder={t('HealthProfileOnboarding.placeHolderriskFactorInput')}
      />
    </AnswerSheet>
  );
}
