import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsNoRecordsFound } from '@/base/analytics/events/records';
import { SYNC_GA_TYPE } from '@/base/analytics/names/recordEvents';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { RootState } from '@/base/store/state';
import { PagedList } from '@/components/screen/PagedList';
import { PAGE_SIZE, useReadPages } from '@/server/network/useReadPages';
import { ask } from '@/server/network/wrapper';
import { getAllRecordsInList, markRecordViewed, type MedicalRecord } from '../../data/records';
import { openRecord } from '../logic/openRecord';
import { kindOf, type RecordTab } from '../logic/tabs';
import { NoRecords } from './NoRecords';
import { RecordCard } from './RecordCard';

interface Props {
  patientId: string;
  tab: RecordTab;
  /** How often the hospitals have been asked since the page was opened. */
  syncs: number;
  onViewed: () => void;
}

/** The records of one person, the last first. */
export function RecordList({ patientId, tab, syncs, onViewed }: Props) {
  const profile = useSelector((state: RootState) =>
    state.userReducer.loggedInUser.userProfileList.find(({ resource }) => resource.id === patientId),
  );
  const pages = useReadPages(
    { patientId, recordType: kindOf(tab) },
    (wanted, offset) =>
      ask(getAllRecordsInList, {
        params: { ...wanted, reqParams: { offset, count: PAGE_SIZE } },
        showLoader: false,
      }),
    records => records,
  );
  useOnReturn(pages.readAgain);
  useEffect(() => void (syncs && pages.readAgain()), [syncs]);
  const isEmpty = pages.data?.items.length === 0;
  useEffect(() => {
    if (isEmpty) analyticsNoRecordsFound(tab, undefined, SYNC_GA_TYPE[syncs ? 'AFTER' : 'BEFORE']);
  }, [isEmpty, patientId, tab, syncs]);

  // It counts as read at once, whenever the server hears of it.
  const [opened, setOpened] = useState<string[]>([]);
  function open(record: MedicalRecord) {
    if (!record.viewed) {
      setOpened([...opened, record.id]);
      ask(markRecordViewed, { params: { patientId, userRecordId: record.id } }).then(onViewed, () => {});
    }
    openRecord(record, tab, profile);
  }
  return (
    <PagedList
      pages={pages}
      renderItem={item => {
        const record = { ...item, viewed: item.viewed || opened.includes(item.id) };
        return <RecordCard record={record} onPress={() => open(record)} />;
      }}
      empty={<NoRecords tab={tab} profile={profile} />}
      rowShapes={[{ height: 180, borderRadius: 12 }]}
    />
  );
}
