import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { analyticsNoRecordsFound } from '@/base/analytics/events/records';
import { SYNC_GA_TYPE } from '@/base/analytics/names/recordEvents';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { PagedList } from '@/components/screen/PagedList';
import { SyncBanner } from '../../shared/SyncBanner';
import type { useRecordSync } from '../../shared/useRecordSync';
import { getSelectedType } from '../logic/months';
import { openRecord } from '../logic/openRecord';
import type { RecordTab } from '../logic/tabs';
import { useRecords } from '../logic/useRecords';
import { MyRecordCard } from './MyRecordCard';
import { MyRecordCardRevamped } from './MyRecordCardRevamped';
import { NoRecords } from './NoRecords';

interface Props {
  patientId: string;
  tab: RecordTab;
  /** How far back the list by months goes. */
  range?: string;
  sync: ReturnType<typeof useRecordSync>;
  /** How often this patient's records were fetched from the hospitals since the page was opened. */
  syncCount: number;
}

/** The records of one patient, the latest first. */
export function RecordList({ patientId, tab, range, sync, syncCount }: Props) {
  const { userProfileList } = useSelector(signedInAccount);
  const profile = userProfileList.find(({ resource }) => resource.id === patientId);
  const profileName = useFamilyMemberName()({ id: patientId, name: profile?.resource.name?.[0]?.text ?? '' });
  const months = range === undefined ? undefined : getSelectedType(range);
  const pages = useRecords({ patientId, tab, months });
  useOnReturn(pages.refetch);
  useEffect(() => void (syncCount && pages.refetch()), [syncCount]);
  const isEmpty = pages.data?.items.length === 0;
  // While the list reloads, it shows the previous data.
  const isNewAndEmpty = isEmpty && !pages.isFetching && !pages.error;
  useEffect(() => {
    if (isNewAndEmpty) analyticsNoRecordsFound(tab, range, SYNC_GA_TYPE[syncCount ? 'AFTER' : 'BEFORE']);
  }, [isNewAndEmpty]);

  // The list by months has its own button, until the records were fetched from the hospitals.
  const hasButton = range && (sync.view === 'complete' ? !isEmpty : sync.view === 'running' || !syncCount);
  return (
    <>
      {hasButton && (
        <SyncBanner
          sync={sync}
          texts={{
            button: isEmpty ? 'MyRecords.syncNoRecords' : 'MyRecords.SyncButton',
            hint: 'MyRecords.ButtonDesc',
            running: 'MyRecords.SyncText',
            complete: 'MyRecords.SyncComplete',
          }}
        />
      )}
      <PagedList
        query={pages}
        renderItem={({ record }) => {
          const onPress = () => openRecord(record, tab, profile);
          return range ? (
            <MyRecordCard record={record} profileName={profileName} onPress={onPress} />
          ) : (
            <MyRecordCardRevamped record={record} onPress={onPress} />
          );
        }}
        empty={<NoRecords tab={tab} profile={profile} months={months} isUpdated={syncCount > 0} />}
        rowShapes={[{ height: 180, borderRadius: 12 }]}
      />
    </>
  );
}
