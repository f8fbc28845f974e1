import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { tabsAndChips } from '@/base/analytics/recordTabs';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { APPOINTMENT_TYPE, APPOINTTMENT_ACTION_TYPE, APPT_FILTER_TYPE } from '@/base/constants/appointments';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { usePolling } from '@/base/navigation/usePolling';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId, familyMemberById, signedInAccount } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { Tabs } from '@/components/choices/Tabs';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { SyncBanner } from '@/features/health/shared/SyncBanner';
import { useRecordSync } from '@/features/health/shared/useRecordSync';
import { MemberStrip } from '@/features/person/shared/MemberStrip';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { serverNow } from '@/server/network/clock';
import { setNextBookingPatient } from '@/server/session/family';
import { MyAppointmentCard } from '../components/MyAppointmentCard';
import { NoAppointments, useIsProfileInsufficient } from '../components/NoAppointments';
import { ServiceCard } from '../components/ServiceCard';
import { getApptListingScreenName } from '../logic/appointmentStatus';
import { openDetails, openRescheduling } from '../logic/openAppointment';
import {
  ALL_MEMBERS,
  useAppointments,
  type AppointmentRow,
  type AppointmentKind,
} from '../logic/useAppointments';
import { bookAgain } from '../shared/bookAgain';
import { getRefreshDelay } from '../shared/getRefreshDelay';
import { useCheckIn } from '../shared/useCheckIn';

const { CHECKIN, FOLLOW_UP, REBOOK } = APPOINTTMENT_ACTION_TYPE;
const { ALL, INPESRON, VIDEO, HOMECARE } = APPT_FILTER_TYPE;

/** How analytics reports name this screen when the user adds a family member here. */
const analyticsScreen = {
  screenName: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
  pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
  referrer_page: HOMECARE_PAGE.APPOINTMENT_LISTING_PAGE,
};

/**
 * The time until one of these appointments may change. The list doesn't show what doctors write, so that is ignored.
 */
const getRefreshDelayOfList = (rows: AppointmentRow[] = [], now: number) => {
  const delays = rows.flatMap(row => (row.isService ? [] : (getRefreshDelay(row, true, now) ?? [])));
  return delays.length ? Math.min(...delays) : undefined;
};

const syncTexts = {
  button: 'MyAppointments.syncButton',
  hint: 'MyAppointments.ButtonDesc',
  running: 'MyAppointments.syncText',
  complete: 'MyAppointments.syncComplete',
} as const;

const { SYNC_REPORT, SYNC_ANIMATION_GIF, SYNC_COMPLETE_GIF } = AutomationIds.MY_APPOINTMENT_LISTING;
const syncIds = { offered: SYNC_REPORT, running: SYNC_ANIMATION_GIF, complete: SYNC_COMPLETE_GIF };

const reportKind = (kind: AppointmentKind) =>
  analyticsScreenView({
    screenName: tabsAndChips[kind]?.screen,
    pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  });

/** The appointments of one family member or the whole family. */
export function MyAppointmentsListing({
  route: { params },
}: ScreenProps<'MyAppointmentsListing' | 'Appointments'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId, userProfileList } = useSelector(signedInAccount);
  const ownId = useSelector(accountHolderId);
  const [selectedMember, setSelectedMember] = useState<string>();
  // At first the whole family is selected, so that a new booking is visible for every patient. Guests can sign in here.
  const memberId = selectedMember ?? (userProfileList.length > 1 ? ALL_MEMBERS : ownId);
  const chip = params?.params?.chip;
  const [kind, setKind] = useState<AppointmentKind>(chip ?? ALL);
  // A link selects its kind of appointments each time, even if the same link has opened this list before.
  const [previousParams, setPreviousParams] = useState(params);
  if (params !== previousParams) {
    setPreviousParams(params);
    if (chip) setKind(chip);
  }
  useEffect(() => reportKind(kind), [kind]);
  const people = userProfileList
    .map(({ resource }) => ({ id: resource.id ?? '', name: resource.name?.[0]?.text ?? '' }))
    .filter(({ id }) => memberId === ALL_MEMBERS || id === memberId);
  const appointments = useAppointments(userId ? { kind, people } : null);
  const sync = useRecordSync(
    memberId === ALL_MEMBERS ? ownId : memberId,
    { tab: kind, pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE },
    appointments.refetch,
  );
  const checkIn = useCheckIn('list', appointments.refetch);
  usePolling(
    () => getRefreshDelayOfList(appointments.data, serverNow()),
    appointments.refetch,
    appointments.data,
  );
  const isProfileInsufficient = useIsProfileInsufficient(memberId);
  const refreshControl = usePullToRefresh(appointments);
  /** Also selects the patient of the next booking: this family member, or the account holder for the whole family. */
  function selectMember(id: string) {
    setSelectedMember(id);
    const patient = familyMemberById(id === ALL_MEMBERS ? ownId : id)(store.getState());
    if (patient) setNextBookingPatient(patient);
  }
  const returnsToHome = params?.isFromBookings || params?.params?.item?.navigationParams?.isFromQuickLink;
  const tabs = [
    { value: ALL, label: t('MyAppointments.all') },
    { value: INPESRON, label: t('ConsultationMode.inPerson') },
    { value: VIDEO, label: t('ConsultationMode.video') },
    { value: HOMECARE, label: t('MyAppointments.homecare') },
  ];

  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('MyAppointments.MyAppointmentsheader')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={returnsToHome ? openHome : goBackOrHome}
        />
      }
    >
      {!userId ? (
        <PlaceholderView
          image={CommonImages.PLACEHOLDER_FAMILY}
          title={t('MyAppointments.PlaceholderTitle')}
          description={t('MyAppointments.DescriptionPlaceholder')}
        >
          <SignInButton
            referrerPage={getApptListingScreenName()}
            source={GA_EVENT_PAGE_TYPE.APPOINTMENTS}
            onBegin={() =>
              store.dispatch(
                sessionCreators.setGuestAppointmentLogin({
                  isFromGuestScreen: 'MyAppointment',
                  AppointmentType: params?.AppointmentType ?? APPOINTMENT_TYPE.ALL,
                }),
              )
            }
          />
        </PlaceholderView>
      ) : (
        <>
          <MemberStrip
            selectedId={memberId}
            onChoose={selectMember}
            wholeFamily={{ id: ALL_MEMBERS, name: t('MyAppointments.allFamilyMember') }}
            analyticsData={analyticsScreen}
          />
          <View style={styles.kinds}>
            <Tabs tabs={tabs} selectedValue={kind} onSelect={setKind} label={t('MyAppointments.kinds')} />
          </View>
          <SyncBanner sync={sync} texts={syncTexts} ids={syncIds} />
          <QueryBody
            query={appointments}
            isEmpty={all => isProfileInsufficient || all.length === 0}
            empty={<NoAppointments member={memberId} />}
          >
            {all => (
              <FlatList
                data={all}
                keyExtractor={({ id }) => id}
                contentContainerStyle={styles.list}
                initialNumToRender={6}
                refreshControl={refreshControl}
                ListHeaderComponent={
                  appointments.missingMessage ? (
                    <SectionError
                      message={appointments.missingMessage}
                      isLoading={appointments.isFetching}
                      onRetry={appointments.refetch}
                    />
                  ) : undefined
                }
                renderItem={({ item, index }) => (
                  <>
                    {item.isPast && index > 0 && !all[index - 1]!.isPast && (
                      <Text accessibilityRole="header" style={styles.past}>
                        {t('MyAppointments.previousAppointments')}
                      </Text>
                    )}
                    {item.isService ? (
                      <ServiceCard booking={item} allProfile={memberId !== item.patient?.id} />
                    ) : (
                      <MyAppointmentCard
                        booking={item}
                        allProfile={memberId !== item.patient.id}
                        onPress={() => openDetails(item)}
                        onBtnPress={action => {
                          if (action === REBOOK) bookAgain(item);
                          else if (action === FOLLOW_UP) openRescheduling(item, true, kind);
                          else if (action === CHECKIN) void checkIn.run(item);
                          else openDetails(item);
                        }}
                      />
                    )}
                  </>
                )}
              />
            )}
          </QueryBody>
        </>
      )}
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    kinds: { paddingHorizontal: 16, paddingTop: 12 },
    list: { gap: 12, padding: 16 },
    past: { ...typography.subhead_bold, paddingTop: 8, paddingBottom: 16, color: text.text_heading },
  });
