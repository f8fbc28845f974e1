/*
 * Shows the quick filters above a list of doctors. The row keeps no state: what is selected comes
 * from `list`, and a press calls back into it, so the owner of the list decides what changes. The
 * market's feature flag and the way the list was opened decide which buttons appear.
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
   * Taken from the hook's return type, so a change to the hook shows up here as a type error.
   */
  list: ReturnType<typeof useDoctorListing>;
  /** The list was opened with the video filter, which users can turn off in every market. */
  isForVideo: boolean;
  onOpenFilters: () => void;
}

/** The most common filters of the doctor list, and a button for all others. */
export function FilterRow({ list, isForVideo, onOpenFilters }: Props) {
  const t = useText();
  // With the flag off, a list opened for video shows two filters and any other list only the one
  // for today; with it on, all three buttons appear.
  const { enable } = useKSAFeatureFlagHook('doctorListing');
  return (
    <View style={styles.row}>
      <FilterText
        label={t('DoctorListing.txtToday')}
        isSelected={list.isToday}
        onPress={list.toggleToday}
        automation={TODAY_FILTER}
      />
      {(enable || isForVideo) && (
        <FilterText
          label={t('DoctorListing.VideoConsultationTxt')}
          isSelected={list.isVideo}
          onPress={list.toggleVideo}
          automation={VIDEO_CONSULTATION_FILTER}
        />
      )}
      {enable && <FilterButton selectedCount={list.selectedCount} onPress={onOpenFilters} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
});
