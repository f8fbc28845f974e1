import { useText } from '@/base/texts/text';
import type { Reading } from '../../data/readings';
import { numberIn } from '../../logic/bands';
import { useGlucoseConfig, useMeaning, type ShownBand } from '../../logic/bandsShown';
import { worded } from '../../logic/questions';
import { LatestReading } from '../../profile/components/LatestReading';
import { hba1cScale } from '../../logic/scales';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { GaugeRow } from './GaugeRow';

interface Props {
  kind: VitalKind;
  reading: Reading;
  /** Without them it means nothing but a danger. */
  bands?: readonly ShownBand[];
}

/** The latest reading of a kind and what it means. An HbA1c stands on a scale, since few know its numbers. */
export function LatestOf({ kind, reading, bands }: Props) {
  const t = useText();
  const { glucoseTemplate, glucoseDescription } = useGlucoseConfig();
  const vital = vitalOf(kind);
  const value = vital.valueOf(reading);
  // The status of a weight is that of the body mass index, which has a place of its own. A high pressure is called so even
  // where the configuration is missing.
  const band = useMeaning()(kind, reading, kind === 'pressure' || bands?.length ? bands : undefined);
  const shown = { unit: t(vital.unit), reading, band };
  if (kind !== 'hba1c')
    return (
      <LatestReading
        kind={kind === 'pressure' ? t('HealthProfile.lastUpdate') : undefined}
        value={value}
        hasTime={vital.hasTime}
        isLaboratorys={!vital.fields.length}
        {...shown}
      />
    );
  return (
    <GaugeRow
      value={numberIn(value)}
      written={value}
      about={{
        title: worded(glucoseTemplate?.hba1c, 'bottomText') || t(vital.title),
        paragraphs: glucoseDescription,
      }}
      {...shown}
      {...hba1cScale(bands ?? [])}
    />
  );
}
