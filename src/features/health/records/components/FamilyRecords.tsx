import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsNotificationInteraction } from '@/base/analytics/events/records';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { tabsAndChips } from '@/base/analytics/recordTabs';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { RECORD_SELECTION_TYPE } from '@/base/constants/records';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/base/helpers/flags';
import { isSameId } from '@/base/helpers/ids';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { lineIcon } from '@/base/pictures/picture';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { Tabs } from '@/components/choices/Tabs';
import { SectionError } from '@/components/screen/SectionError';
import { MemberStrip } from '@/features/person/shared/MemberStrip';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { cancelYellowToast, recordRevampCount } from '../../data/records';
import { useRecordSync } from '../../shared/useRecordSync';
import { ranges } from '../logic/months';
import { ALL, PRESCRIPTION, RADIOLOGY_REPORT, recordTabs, type RecordTab } from '../logic/tabs';
import type { RecordsParams } from '../params';
import { NewRecords } from './NewRecords';
import { NoScans } from './NoScans';
import { RecordList } from './RecordList';
import { RecordsFrame } from './RecordsFrame';

const refresh = lineIcon(RefreshCw);
const pageType = GA_MY_RECORDS.RECORDS_PAGE;

const myRecordsScreenViewEvent = (tab: RecordTab) =>
  analyticsScreenView({
    screenName: tabsAndChips[tab]?.screen ?? GA_MY_RECORDS.RECORDS_ALL,
    pageType,
    category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
  });

interface Props {
  /** The patient whose records are shown first. */
  initialPatientId: string;
  /** The latest parameters of the route. */
  routeParams?: RecordsParams;
  onBack: () => void;
}

/** The records of a family, one person at a time. A flag can change this to the list by months. */
export function FamilyRecords({ initialPatientId, routeParams, onBack }: Props) {
  const t = useText();
  const isSaudi = useSelector(isSaudiMarket);
  const isByMonths = useFlagEnabled(FLAGSMITH_FLAGS.DC_RECORDS_BY_MONTHS);
  const [patientId, setPatientId] = useState(initialPatientId);
  const [tab, setTab] = useState<RecordTab>(routeParams?.chip ?? ALL);
  const [chosenRange, setRange] = useState<string>(RECORD_SELECTION_TYPE.LAST_MONTH);
  const range = isByMonths ? chosenRange : undefined;
  // While the page is open, a link can choose another tab or patient.
  const [lastParams, setLastParams] = useState(routeParams);
  if (routeParams !== lastParams) {
    setLastParams(routeParams);
    if (routeParams?.chip) setTab(routeParams.chip);
    if (routeParams?.patientId) setPatientId(routeParams.patientId);
  }
  useEffect(() => myRecordsScreenViewEvent(tab), [tab]);

  const unviewed = useQuery({ patientId }, params => sendRequest(recordRevampCount, { params }));
  useOnReturn(unviewed.refetch);
  const count = unviewed.data?.count ?? [];
  const getNewCount = (id: string) =>
    count
      .filter(entry => isSameId(entry.patientId, id))
      .reduce((sum, { lab = 0, prescription = 0, radiology = 0 }) => sum + lab + prescription + radiology, 0);

  const [syncCount, setSyncCount] = useState(0);
  const sync = useRecordSync(patientId, { tab, pageType, option: range }, () => {
    setSyncCount(previous => previous + 1);
    unviewed.refetch();
  });

  function choose(id: string) {
    if (id !== patientId) {
      setSyncCount(0);
      if (isSaudi) setTab(PRESCRIPTION);
      else if (!isByMonths) setTab(ALL);
    }
    setPatientId(id);
  }
  const dismiss = useMutation(() =>
    sendRequest(cancelYellowToast, { params: { patientId } }).then(() => {
      analyticsNotificationInteraction(tab, tab, 'dismissed');
      unviewed.refetch();
    }, errorToast),
  );

  const isRunning = sync.view === 'running';
  const updateLabel = isRunning ? 'MyRecords.updating' : syncCount ? 'MyRecords.updated' : 'MyRecords.update';
  const updateButton = !isByMonths && {
    rightImage1: !isRunning && refresh,
    rightImage1OnClick: sync.start,
    rightText: t(updateLabel),
    rightTextOnClick: isRunning ? undefined : sync.start,
  };
  return (
    <RecordsFrame onBack={onBack} {...updateButton}>
      <MemberStrip
        selectedId={patientId}
        onChoose={choose}
        getNewCount={getNewCount}
        analyticsData={{
          screenName: `records ${tab.split(' ')[0]}`,
          pageType,
          referrer_page: GA_TABBAR_EVENT.PAGE_MY_RECORDS,
        }}
      />
      <View style={styles.tabs}>
        <Tabs
          tabs={recordTabs.map(({ value, label }) => ({ value, label: t(label) }))}
          selectedValue={tab}
          onSelect={setTab}
          label={t('MyRecords.kinds')}
        />
        {range && tab !== RADIOLOGY_REPORT && (
          <Tabs
            tabs={ranges.map(({ value, label }) => ({ value, label: t(label) }))}
            selectedValue={range}
            onSelect={setRange}
            label={t('MyRecords.time')}
          />
        )}
      </View>
      {tab === RADIOLOGY_REPORT ? (
        <NoScans />
      ) : (
        <>
          {unviewed.error && !unviewed.data && (
            <View style={styles.unread}>
              <SectionError
                message={t('MyRecords.newUnread')}
                isLoading={unviewed.isFetching}
                onRetry={unviewed.refetch}
              />
            </View>
          )}
          {!!unviewed.data?.newRecordAvailable && (
            <NewRecords
              patientIds={count.map(entry => entry.patientId)}
              onChoose={choose}
              onClose={() => void dismiss.mutateAsync()}
            />
          )}
          <RecordList
            key={patientId}
            patientId={patientId}
            tab={tab}
            range={range}
            sync={sync}
            syncCount={syncCount}
          />
        </>
      )}
    </RecordsFrame>
  );
}

const styles = StyleSheet.create({
  tabs: { gap: 12, paddingHorizontal: 16, paddingTop: 12 },
  unread: { paddingHorizontal: 16, paddingTop: 12 },
});
