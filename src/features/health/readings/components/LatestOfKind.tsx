import { useText } from '@/base/texts/text';
import type { Reading } from '../../data/readings';
import { parseMeasuredNumber } from '../../logic/bands';
import { localizedField } from '../../logic/questions';
import { isComment, useGlucoseConfig, useReadingDisplay, type BandConfig } from '../../logic/readingDisplay';
import { hba1cScale } from '../../logic/scales';
import { LatestReading } from '../../profile/components/LatestReading';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { GaugeRow } from './GaugeRow';

interface Props {
  kind: VitalKind;
  reading: Reading;
  /**
   * Without bands, only dangerous readings have a meaning: the status of a weight is that of the body mass index, which
   * is shown separately. If the configuration lacks the bands, the list is empty, and the status has no colour.
   */
  bands?: readonly BandConfig[];
}

/** The latest reading of a kind, and its meaning. An HbA1c has a scale, because few people know its numbers. */
export function LatestOfKind({ kind, reading, bands }: Props) {
  const t = useText();
  const { glucoseTemplate, glucoseDescription } = useGlucoseConfig();
  const vital = vitalOf(kind);
  const value = vital.valueOf(reading);
  const band = useReadingDisplay()(kind, reading, bands);
  const commonProps = { unit: t(vital.unit), reading, band };
  if (kind !== 'hba1c' || isComment(reading))
    return (
      <LatestReading
        kind={kind === 'pressure' ? t('HealthProfile.lastUpdate') : undefined}
        value={value}
        hasTime={vital.hasTime}
        isLaboratoryOnly={!vital.fields.length}
        {...commonProps}
      />
    );
  return (
    <GaugeRow
      value={parseMeasuredNumber(value)}
      formattedValue={value}
      explanation={{
        title: localizedField(glucoseTemplate?.hba1c, 'bottomText') || t(vital.title),
        paragraphs: glucoseDescription,
      }}
      {...commonProps}
      {...hba1cScale(bands ?? [])}
    />
  );
}
