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
import { usePolling } from '@/base/navigation/usePolling';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { store } from '@/base/store/handle';
import { accountHolderId, familyMemberById, signedInAccount } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { Tabs } from '@/components/choices/Tabs';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { SectionError } from '@/components/screen/SectionError';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { SyncBanner } from '@/features/health/shared/SyncBanner';
import { useRecordSync } from '@/features/health/shared/useRecordSync';
import { serverNow } from '@/server/network/clock';
import { setNextBookingPatient } from '@/server/session/family';
import { MemberStrip } from '@/features/person/shared/MemberStrip';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { MyAppointmentCard } from '../components/MyAppointmentCard';
import { NoAppointments, useIsHeldBack } from '../components/NoAppointments';
import { ServiceCard } from '../components/ServiceCard';
import { getApptListingScreenName } from '../logic/appointmentStatus';
import { openDetails } from '../logic/openAppointment';
import { nextChange } from '../shared/nextChange';
import { ALL_MEMBERS, useAppointments, type AppointmentRow, type Kind } from '../logic/useAppointments';
import { bookAgain } from '../shared/bookAgain';
import { useCheckIn } from '../shared/useCheckIn';

const { CHECKIN, REBOOK } = APPOINTTMENT_ACTION_TYPE;
const { ALL, INPESRON, VIDEO, HOMECARE } = APPT_FILTER_TYPE;

/** What reports learn when somebody is added from here. */
const here = {
  screenName: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
  pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
  referrer_page: HOMECARE_PAGE.APPOINTMENT_LISTING_PAGE,
};

/** When the first of them may change. What the doctor writes isn't read here. */
const nextOf = (rows: AppointmentRow[] = [], now: number) => {
  const waits = rows.flatMap(row => (row.isService ? [] : (nextChange(row, true, now) ?? [])));
  return waits.length ? Math.min(...waits) : undefined;
};

const syncTexts = {
  button: 'MyAppointments.syncButton',
  hint: 'MyAppointments.ButtonDesc',
  running: 'MyAppointments.syncText',
  complete: 'MyAppointments.syncComplete',
} as const;

const { SYNC_REPORT, SYNC_ANIMATION_GIF, SYNC_COMPLETE_GIF } = AutomationIds.MY_APPOINTMENT_LISTING;
const syncIds = { offered: SYNC_REPORT, running: SYNC_ANIMATION_GIF, complete: SYNC_COMPLETE_GIF };

const reportKind = (kind: Kind) =>
  analyticsScreenView({
    screenName: tabsAndChips[kind]?.screen,
    pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  });

/** All appointments of the account, of one person or the whole family. */
export function MyAppointmentsListing({
  route: { params },
}: ScreenProps<'MyAppointmentsListing' | 'Appointments'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userId, userProfileList } = useSelector(signedInAccount);
  const ownId = useSelector(accountHolderId);
  const [chosen, setMember] = useState<string>();
  // At first everybody's, so that what was just booked is there, whoever it is for. A guest can sign in from here.
  const member = chosen ?? (userProfileList.length > 1 ? ALL_MEMBERS : ownId);
  const chip = params?.params?.chip;
  const [kind, setKind] = useState<Kind>(chip ?? ALL);
  // A link can ask the open list for another kind.
  const [asked, setAsked] = useState(chip);
  if (chip !== asked) {
    setAsked(chip);
    if (chip) setKind(chip);
  }
  useEffect(() => reportKind(kind), [kind]);
  const people = userProfileList
    .map(({ resource }) => ({ id: resource.id ?? '', name: resource.name?.[0]?.text ?? '' }))
    .filter(({ id }) => member === ALL_MEMBERS || id === member);
  const list = useAppointments(userId ? { kind, people } : null);
  const sync = useRecordSync(
    member === ALL_MEMBERS ? ownId : member,
    { tab: kind, pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE },
    list.refetch,
  );
  const checkIn = useCheckIn('list', list.refetch);
  usePolling(() => nextOf(list.data, serverNow()), list.refetch, list.data);
  const isHeldBack = useIsHeldBack(member);
  const pull = usePullToRefresh(list);
  /** Whoever looks at somebody's appointments here books the next ones for them, with everybody's for themselves. */
  function choose(id: string) {
    setMember(id);
    const patient = familyMemberById(id === ALL_MEMBERS ? ownId : id)(store.getState());
    if (patient) setNextBookingPatient(patient);
  }
  const leadsHome = params?.isFromBookings || params?.params?.item?.navigationParams?.isFromQuickLink;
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
          leftImageOnClick={leadsHome ? openHome : goBackOrHome}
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
            selectedId={member}
            onChoose={choose}
            wholeFamily={{ id: ALL_MEMBERS, name: t('MyAppointments.allFamilyMember') }}
            analyticsData={here}
          />
          <View style={styles.kinds}>
            <Tabs tabs={tabs} selectedValue={kind} onChoose={setKind} label={t('MyAppointments.kinds')} />
          </View>
          <SyncBanner sync={sync} texts={syncTexts} ids={syncIds} />
          <QueryBody
            query={list}
            isEmpty={all => isHeldBack || all.length === 0}
            empty={<NoAppointments member={member} />}
          >
            {all => (
              <FlatList
                data={all}
                keyExtractor={({ id }) => id}
                contentContainerStyle={styles.list}
                initialNumToRender={6}
                refreshControl={pull}
                ListHeaderComponent={
                  list.lacking ? (
                    <SectionError message={list.lacking} isLoading={list.isLoading} onRetry={list.refetch} />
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
                      <ServiceCard booking={item} allProfile={member !== item.patient?.id} />
                    ) : (
                      <MyAppointmentCard
                        booking={item}
                        allProfile={member !== item.patient.id}
                        onPress={() => openDetails(item)}
                        onBtnPress={action => {
                          if (action === REBOOK) bookAgain(item);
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
