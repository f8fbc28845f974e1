import { StyleSheet, Text, View } from 'react-native';
import { todayDate } from '@/base/helpers/dates';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { serverNow } from '@/server/network/clock';
import type { HealthProfileViewAll } from '../../data/readings';
import { isHighPressure, type GlucoseKind, type LipidKind } from '../../logic/bands';
import { localizedField } from '../../logic/questions';
import {
  statusOf,
  useBodyTemplate,
  useGlucoseConfig,
  useLipidConfig,
  useReadingDisplay,
  type BandConfig,
} from '../../logic/readingDisplay';
import { useIsAdult } from '../../logic/useIsAdult';
import { LatestReading } from '../../profile/components/LatestReading';
import { dangerAdvice } from '../logic/dangerAdvice';
import { recentDanger } from '../logic/recentDanger';
import { getReminderText } from '../logic/reminder';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { Advice } from './Advice';
import { BandLegend } from './BandLegend';
import { EmptyDetailView } from './EmptyDetailView';
import { LatestOfKind } from './LatestOfKind';
import { NewReadingSheet } from './NewReadingSheet';
import { RangeChart } from './RangeChart';
import { Reminder } from './Reminder';
import { ShowAll } from './ShowAll';

const MINUTE_MS = 60_000;

interface Props {
  kind: VitalKind;
  all: HealthProfileViewAll;
  /** Missing if the bands don't apply to the patient, for example to a child. */
  bands?: readonly BandConfig[];
  years?: number;
  /** Reloads the readings. */
  refetch: () => void;
}

/** One kind of reading: the latest one, a chart, and a button to add a reading. */
export function VitalSection({ kind, all, bands: configuredBands, years, refetch }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isAdding, setIsAdding] = useRestorableState(`adding ${kind}`, false);
  const today = usePeriodicValue(todayDate, MINUTE_MS);
  const vital = vitalOf(kind);
  const bands = configuredBands ?? [];
  const readings = vital.selectReadings(all);
  const [latest] = readings;
  const { glucoseTemplate } = useGlucoseConfig();
  const { lpTemplate } = useLipidConfig();
  const texts = glucoseTemplate?.[kind as GlucoseKind] ?? lpTemplate?.[kind as LipidKind];
  const title = localizedField(texts, 'title') || localizedField(texts, 'sectionTitle') || t(vital.title);
  const addTitle =
    localizedField(useBodyTemplate(kind), 'bottomText') || (vital.addTitle ? t(vital.addTitle) : title);
  const add = vital.fields.length ? () => setIsAdding(true) : undefined;
  const getReadingDisplay = useReadingDisplay();
  const now = usePeriodicValue(serverNow, MINUTE_MS);
  const otherDangers = recentDanger(kind, readings, now, useIsAdult()).filter(reading => reading !== latest);
  // Without bands, only dangerous readings have a meaning.
  const isDangerous = otherDangers.length > 0 || (!!latest && !!getReadingDisplay(kind, latest));
  const isHigh = kind === 'pressure' && !!latest && isHighPressure(statusOf(latest));
  const timeSinceReading = getReminderText(
    t,
    vital.reminderKey ? all.reminder?.[vital.reminderKey] : undefined,
  );
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {/* Only one button adds a reading. Without any reading, or when one is due, this button is further down. */}
        {add && latest && !timeSinceReading && (
          <Press
            onPress={add}
            accessibilityLabel={`${t('HealthProfile.Add')}: ${title}`}
            pressedOpacity={0.6}
            style={styles.add}
          >
            <Graphic source={CommonImages.ICON_PLUS} style={styles.icon} />
            <Text style={styles.link}>{t('HealthProfile.Add')}</Text>
          </Press>
        )}
      </View>
      {latest ? (
        <>
          {add && !!timeSinceReading && <Reminder title={title} time={timeSinceReading} onAdd={add} />}
          <LatestOfKind kind={kind} reading={latest} bands={configuredBands} />
          {otherDangers.map((reading, index) => (
            <LatestReading
              key={reading.timestamp}
              kind={index ? undefined : t('HealthProfile.lastDay')}
              value={vital.valueOf(reading)}
              unit={t(vital.unit)}
              reading={reading}
              band={getReadingDisplay(kind, reading)}
              hasTime
            />
          ))}
          {isDangerous && <Advice isUrgent text={t(dangerAdvice(kind, all, now, latest))} />}
          {isHigh && !isDangerous && <Advice text={t('HealthProfile.highPressure')} />}
          {vital.periods.length > 0 && (
            // A new key each day, because the chart counts its days from the one on which it was opened.
            <RangeChart
              key={today}
              vital={vital}
              readings={readings}
              bands={bands}
              years={years}
              refetch={refetch}
            />
          )}
          {/* The bands of a blood pressure are in their own table. */}
          {kind !== 'pressure' && <BandLegend bands={bands} />}
          {!isDangerous && (
            <Advice
              text={preventLineBreaks(
                localizedField(
                  bands.find(({ status }) => status === statusOf(latest)),
                  'medicalAdviceText',
                ),
              )}
            />
          )}
          {kind !== 'height' && kind !== 'weight' && <ShowAll kind={kind} />}
        </>
      ) : (
        <EmptyDetailView kind={kind} onAdd={add} />
      )}
      {isAdding && (
        <NewReadingSheet
          vital={vital}
          title={addTitle}
          hint={localizedField(texts, 'subTitle')}
          label={localizedField(texts, 'inputTitle')}
          getWarning={reading => {
            const danger = getReadingDisplay(kind, reading);
            return danger && `${danger.text}. ${t(dangerAdvice(kind, all, now, reading))}`;
          }}
          onClose={() => setIsAdding(false)}
        />
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: {
      gap: 16,
      paddingVertical: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    title: { ...typography.headline_bold, flex: 1, color: text.text_heading },
    add: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
    icon: { width: 20, height: 20 },
    link: { ...typography.subhead_bold, color: text.action },
  });
