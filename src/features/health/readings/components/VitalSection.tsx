import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { HealthProfileViewAll } from '../../data/readings';
import { bandOf, type ShownBand } from '../../logic/bandsShown';
import { worded } from '../../logic/questions';
import { LatestReading } from '../../profile/components/LatestReading';
import { hba1cScale } from '../logic/scales';
import { vitalOf, type VitalKind } from '../logic/vitals';
import { Advice } from './Advice';
import { EntrySheet } from './EntrySheet';
import { GaugeRow } from './GaugeRow';
import { PeriodChart } from './PeriodChart';
import { ReminderLine } from './ReminderLine';

interface Props {
  kind: VitalKind;
  all: HealthProfileViewAll;
  bands?: readonly ShownBand[];
  years?: number;
}

/** One kind of reading: the latest, how it changes, and a way to add one. */
export function VitalSection({ kind, all, bands = [], years }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [isAdding, setIsAdding] = useState(false);
  const vital = vitalOf(kind);
  const readings = vital.listOf(all);
  const [latest] = readings;
  const add = () => setIsAdding(true);
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {t(vital.title)}
        </Text>
        {vital.fields.length > 0 && (
          <Press
            onPress={add}
            accessibilityLabel={`${t('HealthProfile.Add')}: ${t(vital.title)}`}
            heldOpacity={0.6}
            style={styles.add}
          >
            <Graphic source={CommonImages.ICON_PLUS} style={styles.icon} />
            <Text style={styles.link}>{t('HealthProfile.Add')}</Text>
          </Press>
        )}
      </View>
      <ReminderLine days={vital.offset ? all.reminder?.[vital.offset] : undefined} onAdd={add} />
      {latest ? (
        <>
          {kind === 'hba1c' ? (
            <GaugeRow
              value={Number(vital.valueOf(latest))}
              written={vital.valueOf(latest)}
              unit={t(vital.unit)}
              reading={latest}
              band={bandOf(bands, latest.status)}
              {...hba1cScale(bands)}
            />
          ) : (
            <LatestReading
              value={vital.valueOf(latest)}
              unit={t(vital.unit)}
              reading={latest}
              band={kind === 'height' || kind === 'weight' ? undefined : bandOf(bands, latest.status)}
            />
          )}
          {vital.periods.length > 0 && (
            <PeriodChart vital={vital} readings={readings} bands={bands} years={years} />
          )}
          <Advice
            text={worded(
              bands.find(({ status }) => status === latest.status),
              'medicalAdviceText',
            )}
          />
          <Press
            onPress={() => navigate('ReadingHistory', { kind })}
            heldOpacity={0.6}
            style={styles.showAll}
            accessibilityLabel={`${t('HealthProfile.showAll')}: ${t(vital.title)}`}
          >
            <Text style={styles.link}>{t('HealthProfile.showAll')}</Text>
          </Press>
        </>
      ) : (
        <Text style={styles.empty}>{t('HealthProfile.noReadings')}</Text>
      )}
      {isAdding && <EntrySheet vital={vital} onClose={() => setIsAdding(false)} />}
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
    showAll: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    empty: { ...typography.content_regular, color: text.text_body },
  });
