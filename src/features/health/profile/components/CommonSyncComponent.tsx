/*
 * Shows one line about the import of past readings: that it is running, or when it was completed.
 * It keeps no state and follows its two props.
 */
import { StyleSheet, Text } from 'react-native';
import { dateFormatTohhmmADMYYYY } from '@/base/helpers/dates';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { LiveView } from '@/components/visibility/LiveView';

interface Props {
  /** Whether the hospital is still sending readings. */
  isRunning: boolean;
  /** When the import was completed. Missing after the user has been told. */
  finished?: string | null;
}

/** The progress of importing past readings from the hospital. */
export function CommonSyncComponent({ isRunning, finished }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // With nothing running and no time of completion there is nothing to tell, so no empty box is
  // left. Past this point, a finished time is present whenever isRunning is false, which the
  // formatting below relies on.
  if (!isRunning && !finished) return null;
  // A running import takes precedence: if a time from an earlier one is still set, the progress is
  // shown and not that time.
  return (
    <LiveView style={styles.row}>
      <Graphic
        source={isRunning ? HealthProfileIcons.SYNC_BLUE : HealthProfileIcons.SYNCED}
        style={styles.icon}
      />
      <Text style={styles.text}>
        {isRunning
          ? t('HealthProfile.syncInProgress')
          : t('HealthProfile.synced', { time: dateFormatTohhmmADMYYYY(finished) })}
      </Text>
    </LiveView>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_light,
    },
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
