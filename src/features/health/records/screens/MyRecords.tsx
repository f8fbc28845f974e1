import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsNotificationInteraction } from '@/base/analytics/events/records';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { selections } from '@/base/analytics/recordTabs';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { supportedCountryCodes } from '@/base/constants/app';
import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { patientInUse } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Tabs } from '@/components/choices/Tabs';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { MemberStrip } from '@/features/person/shared/MemberStrip';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { cancelYellowToast, recordRevampCount } from '../../data/records';
import { SyncBanner } from '../../shared/SyncBanner';
import { useRecordSync } from '../../shared/useRecordSync';
import { NewRecords } from '../components/NewRecords';
import { NoScans } from '../components/NoScans';
import { RecordList } from '../components/RecordList';
import { recordPictures } from '../components/recordPictures';
import { ALL, PRESCRIPTION, recordTabs, SCANS, type RecordTab } from '../logic/tabs';

const pageType = GA_MY_RECORDS.RECORDS_PAGE;

const syncTexts = {
  button: 'MyRecords.SyncButton',
  hint: 'MyRecords.ButtonDesc',
  running: 'MyRecords.SyncText',
  complete: 'MyRecords.SyncComplete',
} as const;

const reportTab = (tab: RecordTab) =>
  analyticsScreenView({
    screenName: selections[tab]?.screen ?? GA_MY_RECORDS.RECORDS_ALL,
    pageType,
    category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
  });

/** Prescriptions and reports of the family, a person at a time. */
export function MyRecords({ route: { params } }: ScreenProps<'MyRecords'>) {
  const t = useText();
  const inUse = useSelector(patientInUse);
  const isGuest = useSelector((state: RootState) => !state.userReducer.loggedInUser.userId);
  const back = params?.item?.navigationParams?.isFromQuickLink
    ? resetToHome
    : params?.isFromBookings
      ? openHome
      : goBackOrHome;
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('MyRecords.MyRecordsHeader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={back}
        />
      }
    >
      {isGuest ? <GuestRecords /> : <FamilyRecords key={inUse} inUse={inUse} chip={params?.chip} />}
    </Screen>
  );
}

function GuestRecords() {
  const t = useText();
  return (
    <PlaceholderView
      theme={useTokenizedTheme()}
      image={recordPictures.Prescription}
      title={t('MyRecords.guestTitle')}
      description={t('MyRecords.guestText')}
    >
      <SignInButton referrerPage="records" />
    </PlaceholderView>
  );
}

function FamilyRecords({ inUse, chip }: { inUse: string; chip?: RecordTab }) {
  const t = useText();
  const isSaudi = useSelector(
    (state: RootState) => state.userReducer.storedCountryCode === supportedCountryCodes.SA,
  );
  const [patientId, setPatientId] = useState(inUse);
  const [tab, setTab] = useState<RecordTab>(chip ?? ALL);
  // A link can ask the open list for another tab.
  const [asked, setAsked] = useState(chip);
  if (chip !== asked) {
    setAsked(chip);
    if (chip) setTab(chip);
  }
  useEffect(() => reportTab(tab), [tab]);

  const unviewed = useRead({ patientId }, params => ask(recordRevampCount, { params }));
  useOnReturn(unviewed.readAgain);
  const { count = [], newRecordAvailable } = unviewed.data ?? {};
  const newFor = (id: string) =>
    count
      .filter(entry => entry.patientId === id)
      .reduce((sum, { lab, prescription, radiology }) => sum + lab + prescription + radiology, 0);

  const [syncs, setSyncs] = useState(0);
  const sync = useRecordSync(patientId, { tab, pageType }, () => {
    setSyncs(times => times + 1);
    unviewed.readAgain();
  });

  function choose(id: string) {
    if (id !== patientId) setTab(isSaudi ? PRESCRIPTION : ALL);
    setPatientId(id);
  }
  const dismiss = useAct(() =>
    ask(cancelYellowToast, { params: { patientId } }).then(() => {
      analyticsNotificationInteraction(tab, tab, 'dismissed');
      unviewed.readAgain();
    }, failureToast),
  );

  return (
    <>
      <MemberStrip
        chosen={patientId}
        onChoose={choose}
        newFor={newFor}
        analyticsData={{
          screenName: `records ${tab.split(' ')[0]}`,
          pageType,
          referrer_page: GA_TABBAR_EVENT.PAGE_MY_RECORDS,
        }}
      />
      <View style={styles.tabs}>
        <Tabs
          tabs={recordTabs.map(({ value, label }) => ({ value, label: t(label) }))}
          chosen={tab}
          onChoose={setTab}
          label={t('MyRecords.kinds')}
        />
      </View>
      {tab === SCANS ? (
        <NoScans />
      ) : (
        <>
          {newRecordAvailable && (
            <NewRecords
              patientIds={count.map(entry => entry.patientId)}
              onChoose={choose}
              onClose={() => void dismiss.run()}
            />
          )}
          <SyncBanner sync={sync} texts={syncTexts} />
          <RecordList
            key={patientId}
            patientId={patientId}
            tab={tab}
            syncs={syncs}
            onViewed={unviewed.readAgain}
          />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({ tabs: { paddingHorizontal: 16, paddingTop: 12 } });
