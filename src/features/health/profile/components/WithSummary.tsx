import { useState, type ReactNode } from 'react';
import { isRecord } from '@/base/helpers/json';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { HealthHeader } from '../../components/HealthHeader';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { useHealthSummary } from '../../shared/useHealthSummary';

const isSummary = (given: unknown): given is HealthProfileSummary =>
  Array.isArray(given) && given.length > 0 && given.every(isRecord);

interface Props {
  /** The summary that the screen before has had. Without one it is read. */
  given: unknown;
  /** `given` may be outdated: it only counts if the summary can't be read. */
  isOld?: boolean;
  /** Stands under the title, here as over the questions. */
  top?: ReactNode;
  children: (summary: HealthProfileSummary) => ReactNode;
}

/**
 * Reads the summary before anything is asked: a list that is saved replaces the stored one, and an allergy that wasn't
 * shown would be lost.
 */
export function WithSummary({ given, isOld = false, top, children }: Props) {
  const t = useText();
  // The summary as it was at the beginning, though the answers change it.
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
      <QueryBody query={read}>{() => null}</QueryBody>
    </Screen>
  );
}
