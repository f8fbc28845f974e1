import { useState, type ReactNode } from 'react';
import { isRecord } from '@/base/helpers/json';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { HealthHeader } from '../../components/HealthHeader';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { useHealthSummary } from '../../shared/useHealthSummary';

const isSummary = (value: unknown): value is HealthProfileSummary =>
  Array.isArray(value) && value.length > 0 && value.every(isRecord);

interface Props {
  /** The summary from the previous screen. If it's missing, this component reads the summary. */
  initialSummary: unknown;
  /** `initialSummary` may be outdated, so it counts only if the summary can't be read. */
  isOutdated?: boolean;
  /** Shown below the title, just like above the questions. */
  top?: ReactNode;
  children: (summary: HealthProfileSummary) => ReactNode;
}

/**
 * Reads the summary before the user answers any questions. A saved list replaces the stored one, so an allergy that the
 * user hasn't seen would be lost.
 */
export function WithSummary({ initialSummary, isOutdated = false, top, children }: Props) {
  const t = useText();
  // The summary from the beginning. It stays the same while the user answers.
  const [summary, setSummary] = useState(() =>
    isSummary(initialSummary) && !isOutdated ? initialSummary : undefined,
  );
  const query = useHealthSummary(!summary);
  const latestSummary = query.data ?? (query.error && isSummary(initialSummary) ? initialSummary : undefined);
  if (latestSummary && !summary) setSummary(latestSummary);
  if (summary) return children(summary);
  return (
    <Screen
      header={
        <>
          <HealthHeader isForAccountHolder headerTitle={t('HealthProfileOnboarding.title')} />
          {top}
        </>
      }
    >
      <QueryBody query={query}>{() => null}</QueryBody>
    </Screen>
  );
}
