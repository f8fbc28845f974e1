import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { AnswerSheet } from './AnswerSheet';
import { FreeTextRows, rowsFor, textsIn } from './FreeTextRows';

interface Props {
  title: string;
  texts: readonly string[];
  onDone: (texts: string[]) => void;
}

/** A sheet for answers in somebody's own words, such as surgeries. */
export function FreeTextSheet({ title, texts, onDone }: Props) {
  const t = useText();
  const [rows, setRows] = useRestorableState('own answers', () => rowsFor(texts));
  const written = textsIn(rows);
  return (
    <AnswerSheet
      title={title}
      button={t('HealthProfileOnboarding.btnAdd')}
      texts={written}
      before={texts}
      onDone={() => onDone(written)}
    >
      <FreeTextRows
        rows={rows}
        onChange={setRows}
        placeholder={t('HealthProfileOnboarding.placeHolderriskFactorInput')}
      />
    </AnswerSheet>
  );
}
