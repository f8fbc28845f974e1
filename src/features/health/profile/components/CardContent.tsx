/*
 * Picks the view for one kind of card and renders the latest data of the record in it. The views
 * for pressure, glucose and lipids follow the same path: they take a reading, have
 * useReadingDisplay find its band in the configured ones, and pass the result to LatestReading.
 * They rely on their part of the record being filled; for a part without data there is
 * HealthProfileEmptyRender.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import type { HealthProfileRecord, PressureReading, ValueReading } from '../../data/readings';
import type { GlucoseKind, LipidKind } from '../../logic/bands';
import { pressureText } from '../../logic/pressureText';
import { localizedField } from '../../logic/questions';
import {
  useGlucoseConfig,
  useLipidConfig,
  useReadingDisplay,
  usePressureConfig,
} from '../../logic/readingDisplay';
import { unitOf } from '../../logic/unitOf';
import { useIsAdult } from '../../logic/useIsAdult';
import type { CardKind } from '../logic/cards';
import { AllergiesCardView, BloodGroupCardView, RiskFactorCardView } from './answerCardViews';
import { BodyMeasurementCardView } from './BodyMeasurementCardView';
import { LatestReading, PreviousReading } from './LatestReading';

interface Props {
  record: HealthProfileRecord;
  translate: (text: string) => string;
}

/**
 * Shows the last pressure reading with its band and, if there is an earlier one, that reading
 * below it.
 */
function BloodPressureCardView({ record }: Props) {
  const t = useText();
  const { bpStatusReading = [] } = usePressureConfig();
  const getReadingDisplay = useReadingDisplay();
  const isAdult = useIsAdult();
  // The readings have to be sorted with the newest last, and there must be at least one.
  const reading = record.bloodPressure!.at(-1)!;
  const previous = record.bloodPressure!.at(-2);
  const valueOf = ({ systolic, diastolic }: PressureReading) => pressureText(systolic, diastolic);
  // For patients who are not adults, undefined is passed in place of the configured bands.
  return (
    <View style={styles.pressure}>
      <LatestReading
        value={valueOf(reading)}
        unit={t('HealthProfile.mmHg')}
        reading={reading}
        band={getReadingDisplay('pressure', reading, isAdult ? bpStatusReading : undefined)}
      />
      {previous && <PreviousReading value={valueOf(previous)} timestamp={previous.timestamp} />}
    </View>
  );
}

/** Returns the only entry of the record: the kind that was measured last. */
const getOnlyEntry = <Kind extends string>(latest: Partial<Record<Kind, ValueReading>> = {}) =>
  Object.entries(latest)[0] as [Kind, ValueReading];

function GlucoseCardView({ record }: Props) {
  const t = useText();
  const { glStatusReading = [], glucoseTemplate } = useGlucoseConfig();
  const getReadingDisplay = useReadingDisplay();
  // The record has to hold an entry here: with an empty one, taking it apart into kind and reading
  // would throw.
  const [kind, reading] = getOnlyEntry<GlucoseKind>(record.glucoseLevel!.latestGlucose);
  const template = glucoseTemplate?.[kind];
  // The title meant for cards comes first, and subValue steps in if that is missing or empty.
  // Unlike pressure and lipids, glucose gets its bands at any age.
  return (
    <LatestReading
      kind={localizedField(template, 'cardTitle') || localizedField(template, 'subValue')}
      value={String(reading.value)}
      unit={t(unitOf(kind))}
      reading={reading}
      band={getReadingDisplay(kind, reading, glStatusReading)}
    />
  );
}

function LipidProfileCardView({ record }: Props) {
  const t = useText();
  const { lpStatusReading, lpTemplate } = useLipidConfig();
  const getReadingDisplay = useReadingDisplay();
  const isAdult = useIsAdult();
  const [kind, reading] = getOnlyEntry<LipidKind>(record.lipidProfile!.latestLipid);
  // Two cases are kept apart: an adult whose kind of lipid has no configured bands gets an empty
  // list, while somebody who isn't an adult gets undefined.
  return (
    <LatestReading
      kind={localizedField(lpTemplate?.[kind], 'sectionTitle')}
      value={String(reading.value)}
      unit={t(unitOf(kind))}
      reading={reading}
      band={getReadingDisplay(kind, reading, isAdult ? (lpStatusReading?.[kind] ?? []) : undefined)}
    />
  );
}

/**
 * The check with satisfies makes a new CardKind without a view a type error, so the lookup in
 * CardContent finds a component for each kind.
 */
const contents = {
  blood: BloodGroupCardView,
  risks: RiskFactorCardView,
  allergies: AllergiesCardView,
  // BodyMeasurementCardView takes a list of readings rather than a record, so this adapts its
  // props.
  body: ({ record }: Props) => <BodyMeasurementCardView readings={record.bodyMeasurement!} />,
  pressure: BloodPressureCardView,
  glucose: GlucoseCardView,
  lipids: LipidProfileCardView,
} satisfies Record<CardKind, (props: Props) => unknown>;

/** The latest data of one part of the health profile. */
export function CardContent({ kind, ...props }: Props & { kind: CardKind }) {
  // Held in a capitalised variable, because JSX would take a lowercase name for a built-in
  // element.
  const Content = contents[kind];
  return <Content {...props} />;
}

/** Explains a part of the health profile that has no data yet. */
export function HealthProfileEmptyRender({ description }: { description: string }) {
  const { text, typography } = useTokenizedTheme();
  return (
    <Text style={[styles.text, typography.content_regular, { color: text.text_body }]}>{description}</Text>
  );
}

const styles = StyleSheet.create({ text: { marginStart: 44 }, pressure: { gap: 4 } });
