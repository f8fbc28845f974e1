/*
 * Draws a wrapping row of filters for a list of doctors, controlled entirely by its props.
 * Pressing a filter calls a function of `list`, whose new values then come back as the selected
 * state. The button for the remaining filters only reports the press and leaves the opening to the
 * parent.
 */
import { StyleSheet, View } from 'react-native';
import { useKSAFeatureFlagHook } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterText } from '@/components/filters/FilterText';
import type { useDoctorListing } from '../logic/useDoctorListing';

const { TODAY_FILTER, VIDEO_CONSULTATION_FILTER } = AutomationIds.DOCTOR_LISTING_AUTOMATION;

interface Props {
  /**
   * The whole result of the hook is passed in, so this row and the list it belongs to must share
   * one call of the hook.
   */
  list: ReturnType<typeof useDoctorListing>;
  /** The list was opened for video, which can be taken back in every market. */
  isForVideo: boolean;
  onOpenFilters: () => void;
}

/** The quickest ways to narrow the list, and the way to all others. */
export function NarrowingRow({ list, isForVideo, onOpenFilters }: Props) {
  const t = useText();
  // The flag alone controls the button for further filters. The video filter also appears without
  // it if `isForVideo` is set, so that it can be switched off again.
  const { enable } = useKSAFeatureFlagHook('doctorListing');
  return (
    <View style={styles.row}>
      <FilterText
        label={t('DoctorListing.txtToday')}
        isSelected={list.isToday}
        onPress={list.flipToday}
        automation={TODAY_FILTER}
      />
      {(enable || isForVideo) && (
        <FilterText
          label={t('DoctorListing.VideoConsultationTxt')}
          isSelected={list.isVideo}
          onPress={list.flipVideo}
          automation={VIDEO_CONSULTATION_FILTER}
        />
      )}
      {enable && <FilterButton selectedCount={list.chosen} onPress={onOpenFilters} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
});
