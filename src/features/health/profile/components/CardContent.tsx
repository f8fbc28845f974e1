import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { HealthProfileRecord, PressureReading, ValueReading } from '../../data/readings';
import { useGlucoseConfig, useLipidConfig, useMeaning, usePressureConfig } from '../../logic/bandsShown';
import type { GlucoseKind, LipidKind } from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import { worded } from '../../logic/questions';
import { unitOf } from '../../logic/unitOf';
import { useIsGrown } from '../../logic/useIsGrown';
import type { CardKind } from '../logic/cards';
import { AllergiesCardView, BloodGroupCardView, RiskFactorCardView } from './AnswersShown';
import { BodyMeasurementCardView } from './BodyMeasurementCardView';
import { LatestReading, ReadingBefore } from './LatestReading';

interface Props {
  record: HealthProfileRecord;
  words: (text: string) => string;
}

function BloodPressureCardView({ record }: Props) {
  const t = useText();
  const { bpStatusReading = [] } = usePressureConfig();
  const meaningOf = useMeaning();
  const isGrown = useIsGrown();
  const reading = record.bloodPressure!.at(-1)!;
  const before = record.bloodPressure!.at(-2);
  const valueOf = ({ systolic, diastolic }: PressureReading) => pressureText(systolic, diastolic);
  return (
    <View style={styles.pressure}>
      <LatestReading
        value={valueOf(reading)}
        unit={t('HealthProfile.mmHg')}
        reading={reading}
        band={meaningOf('pressure', reading, isGrown ? bpStatusReading : undefined)}
      />
      {before && <ReadingBefore value={valueOf(before)} taken={before.timestamp} />}
    </View>
  );
}

/** The only entry of the record, which is the kind that was measured last. */
const only = <Kind extends string>(latest: Partial<Record<Kind, ValueReading>> = {}) =>
  Object.entries(latest)[0] as [Kind, ValueReading];

function GlucoseCardView({ record }: Props) {
  const t = useText();
  const { glStatusReading = [], glucoseTemplate } = useGlucoseConfig();
  const meaningOf = useMeaning();
  const [kind, reading] = only<GlucoseKind>(record.glucoseLevel!.latestGlucose);
  const template = glucoseTemplate?.[kind];
  return (
    <LatestReading
      kind={worded(template, 'cardTitle') || worded(template, 'subValue')}
      value={String(reading.value)}
      unit={t(unitOf(kind))}
      reading={reading}
      band={meaningOf(kind, reading, glStatusReading)}
    />
  );
}

function LipidProfileCardView({ record }: Props) {
  const t = useText();
  const { lpStatusReading, lpTemplate } = useLipidConfig();
  const meaningOf = useMeaning();
  const isGrown = useIsGrown();
  const [kind, reading] = only<LipidKind>(record.lipidProfile!.latestLipid);
  return (
    <LatestReading
      kind={worded(lpTemplate?.[kind], 'sectionTitle')}
      value={String(reading.value)}
      unit={t(unitOf(kind))}
      reading={reading}
      band={meaningOf(kind, reading, isGrown ? (lpStatusReading?.[kind] ?? []) : undefined)}
    />
  );
}

const contents = {
  blood: BloodGroupCardView,
  risks: RiskFactorCardView,
  allergies: AllergiesCardView,
  body: ({ record }: Props) => <BodyMeasurementCardView readings={record.bodyMeasurement!} />,
  pressure: BloodPressureCardView,
  glucose: GlucoseCardView,
  lipids: LipidProfileCardView,
} satisfies Record<CardKind, (given: Props) => unknown>;

/** The latest of one part of the profile. */
export function CardContent({ kind, ...given }: Props & { kind: CardKind }) {
  const Content = contents[kind];
  return <Content {...given} />;
}

/** What a part is good for, while nothing is known of it. */
export function HealthProfileEmptyRender({ description }: { description: string }) {
  const { text, typography } = useTokenizedTheme();
  return (
    <Text style={[styles.text, typography.content_regular, { color: text.text_body }]}>{description}</Text>
  );
}

const styles = StyleSheet.create({ text: { marginStart: 44 }, pressure: { gap: 4 } });
