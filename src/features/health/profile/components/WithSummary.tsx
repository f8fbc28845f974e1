import { useState, type ReactNode } from 'react';
import { isRecord } from '@/base/helpers/json';
import { useText } from '@/base/texts/text';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { HealthHeader } from '../../components/HealthHeader';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { useHealthSummary } from '../../shared/useHealthSummary';

const isSummary = (given: unknown): given is HealthProfileSummary =>
  Array.isArray(given) && given.length > 0 && given.every(isRecord);

interface Props {
  /** What whoever led here knew already. Where that is nothing, it is read. */
  given: unknown;
  /** It was known some time ago, and counts only where nothing newer can be had. */
  isOld?: boolean;
  /** Under the title, as it stays over the questions. */
  top?: ReactNode;
  children: (summary: HealthProfileSummary) => ReactNode;
}

/**
 * Asks nobody before it is known what they have told: a list that is saved takes the place of the former one, and an
 * allergy that didn't show would be lost.
 */
export function WithSummary({ given, isOld = false, top, children }: Props) {
  const t = useText();
  // It stays as it was at the beginning, whatever is answered meanwhile.
  const [summary, setSummary] = useState(() => (isSummary(given) && !isOld ? given : undefined));
  const read = useHealthSummary(!summary);
  const found = read.data ?? (read.error && isSummary(given) ? given : undefined);
  if (found && !summary) setSummary(found);
  if (summary) return children(summary);
  return (
    <Screen
      header={
        <>
          <HealthHeader isHolders headerTitle={t('HealthProfileOnboarding.title')} />
          {top}
        </>
      }
    >
      <ReadBody read={read}>{() => null}</ReadBody>
    </Screen>
  );
}
