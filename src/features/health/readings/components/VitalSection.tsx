import { StyleSheet, Text, View } from 'react-native';
import { todayDate } from '@/base/helpers/dates';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { serverNow } from '@/server/network/clock';
import type { HealthProfileViewAll } from '../../data/readings';
import { isHighPressure, type GlucoseKind, type LipidKind } from '../../logic/bands';
import {
  statusOf,
  useBodyTemplate,
  useGlucoseConfig,
  useLipidConfig,
  useMeaning,
  type ShownBand,
} from '../../logic/bandsShown';
import { worded } from '../../logic/questions';
import { useIsGrown } from '../../logic/useIsGrown';
import { LatestReading } from '../../profile/components/LatestReading';
import { dangerAdvice } from '../logic/dangerAdvice';
import { recentDanger } from '../logic/recentDanger';
import { getReminderText } from '../logic/reminder';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { Advice } from './Advice';
import { BandLegend } from './BandLegend';
import { EntrySheet } from './EntrySheet';
import { LatestOf } from './LatestOf';
import { EmptyDetailView } from './EmptyDetailView';
import { RangeChart } from './RangeChart';
import { Reminder } from './Reminder';
import { ShowAll } from './ShowAll';

const MINUTE_MS = 60_000;

interface Props {
  kind: VitalKind;
  all: HealthProfileViewAll;
  /** Missing for a patient to whom they don't apply, such as a child. */
  bands?: readonly ShownBand[];
  years?: number;
  /** Reloads the readings. */
  refetch: () => void;
}

/** One kind of reading: the latest, how it changes, and a way to add one. */
export function VitalSection({ kind, all, bands: given, years, refetch }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isAdding, setIsAdding] = useRestorableState(`adding ${kind}`, false);
  const today = usePeriodicValue(todayDate, MINUTE_MS);
  const vital = vitalOf(kind);
  const bands = given ?? [];
  const readings = vital.listOf(all);
  const [latest] = readings;
  const { glucoseTemplate } = useGlucoseConfig();
  const { lpTemplate } = useLipidConfig();
  const called = glucoseTemplate?.[kind as GlucoseKind] ?? lpTemplate?.[kind as LipidKind];
  const title = worded(called, 'title') || worded(called, 'sectionTitle') || t(vital.title);
  const addTitle =
    worded(useBodyTemplate(kind), 'bottomText') || (vital.addTitle ? t(vital.addTitle) : title);
  const add = vital.fields.length ? () => setIsAdding(true) : undefined;
  const meaningOf = useMeaning();
  const now = usePeriodicValue(serverNow, MINUTE_MS);
  const hidden = recentDanger(kind, readings, now, useIsGrown()).filter(one => one !== latest);
  // Without its bands a reading means nothing but a danger.
  const isDangerous = hidden.length > 0 || (!!latest && !!meaningOf(kind, latest));
  const isHigh = kind === 'pressure' && !!latest && isHighPressure(statusOf(latest));
  const since = getReminderText(t, vital.offset ? all.reminder?.[vital.offset] : undefined);
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {/* Only one button adds a reading. Without any reading, or when one is due, it stands further down. */}
        {add && latest && !since && (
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
          {add && !!since && <Reminder title={title} time={since} onAdd={add} />}
          <LatestOf kind={kind} reading={latest} bands={given} />
          {hidden.map((reading, index) => (
            <LatestReading
              key={reading.timestamp}
              kind={index ? undefined : t('HealthProfile.lastDay')}
              value={vital.valueOf(reading)}
              unit={t(vital.unit)}
              reading={reading}
              band={meaningOf(kind, reading)}
              hasTime
            />
          ))}
          {isDangerous && <Advice isUrgent text={t(dangerAdvice(kind, all, now, latest))} />}
          {isHigh && !isDangerous && <Advice text={t('HealthProfile.highPressure')} />}
          {vital.periods.length > 0 && (
            // A new key each day, since the chart counts its days from the one on which it was opened.
            <RangeChart
              key={today}
              vital={vital}
              readings={readings}
              bands={bands}
              years={years}
              refetch={refetch}
            />
          )}
          {/* Those of a blood pressure have a table of their own. */}
          {kind !== 'pressure' && <BandLegend bands={bands} />}
          {!isDangerous && (
            <Advice
              text={worded(
                bands.find(({ status }) => status === latest.status),
                'medicalAdviceText',
              )}
            />
          )}
          {kind !== 'height' && kind !== 'weight' && <ShowAll kind={kind} />}
        </>
      ) : (
        <EmptyDetailView kind={kind} onAdd={add} />
      )}
      {isAdding && (
        <EntrySheet
          vital={vital}
          title={addTitle}
          hint={worded(called, 'subTitle')}
          label={worded(called, 'inputTitle')}
          warningAbout={reading => {
            const danger = meaningOf(kind, reading);
            return danger && `${danger.text}. ${t(dangerAdvice(kind, all, serverNow(), reading))}`;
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
