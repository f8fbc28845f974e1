import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { dateFormatToDMMMYYYY } from '@/base/helpers/dates';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { BookingFooter } from '../components/BookingFooter';
import { SupportLine } from '../components/SupportLine';
import { cdmServices, type CarePlan as Plan } from '../data/programme';
import { useProgrammeBooking } from '../logic/useProgrammeBooking';
import { useVisitTimes } from '../logic/useVisitTimes';
import { ServiceCards } from '../shared/ServiceCards';

const DAY = 24 * 60 * 60_000;

/** The date of the next possible consultation. The service returns a date, or the number of days until then. */
function getNextVisitDate({ nextPossibleAppointmentDate: day, nextPossibleAppointmentDays: days = 0 }: Plan) {
  const date = day || (days > 0 && new Date(serverNow() + days * DAY));
  return date ? dateFormatToDMMMYYYY(date) : '';
}

/** What the programme offers a member, until when it is valid, and when the next consultation is. */
export function CarePlan({ route: { params: member = {} } }: ScreenProps<'CarePlan'>) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const plan = useQuery(useSelector(accountHolderId), userId =>
    sendRequest(cdmServices, { params: { userId } }),
  );
  // The programme's team may have booked the next consultation meanwhile.
  useOnReturn(plan.refetch);
  const booking = useProgrammeBooking(
    member,
    () =>
      void createEvent(GA_BOOK_APPOINTMENT.BOOK_APPOINTMENT_CLICK, {
        screen_name: GA_EVENT_SCREEN_NAMES.CARE_PLAN,
        page_type: GA_EVENT_PAGE_TYPE.CARE_PLAN_LANDING_PAGE,
        pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
        referrer_page: member.referrerPage,
      }),
  );
  const visits = useVisitTimes();
  const { header, programValidityText, bookAppointmentEligibility: isDue = false } = plan.data ?? {};
  const nextDate = plan.data && getNextVisitDate(plan.data);
  function getNextVisitText() {
    if (isDue) return t('CareProgramme.nextVisitNow');
    if (visits.nextTime) return t('CareProgramme.booked', { time: visits.nextTime });
    return nextDate ? t('CareProgramme.nextVisitOn', { date: nextDate }) : t('CareProgramme.noVisitNow');
  }
  return (
    <Screen
      style={styles.page}
      header={<WithIconsContainer title={t('CareProgramme.carePlan')} handleNavigation={goBackOrHome} />}
      footer={!!isDue && <BookingFooter booking={booking} />}
    >
      <QueryBody query={plan}>
        {({ services, supportNumber }) => (
          <>
            <View style={styles.band}>
              {!!header?.title1 && <Text style={styles.kind}>{preventLineBreaks(header.title1)}</Text>}
              {!!header?.title2 && (
                <Text accessibilityRole="header" style={styles.title}>
                  {preventLineBreaks(header.title2)}
                </Text>
              )}
              {!!header?.des && <Text style={styles.description}>{preventLineBreaks(header.des)}</Text>}
            </View>
            <View style={styles.content}>
              <View style={styles.card}>
                {isDue || visits.isKnown ? (
                  <Text style={styles.when}>{getNextVisitText()}</Text>
                ) : (
                  !visits.isFetching && (
                    <SectionError message={t('CareProgramme.nextUnread')} onRetry={visits.refetch} />
                  )
                )}
                {!!programValidityText && (
                  <View style={styles.row}>
                    <Graphic source={CommonImages.IC_VERIFIED} style={styles.icon} />
                    <Text style={styles.text}>{preventLineBreaks(programValidityText)}</Text>
                  </View>
                )}
              </View>
              <ServiceCards services={services ?? []} />
              <SupportLine number={supportNumber} />
            </View>
          </>
        )}
      </QueryBody>
    </Screen>
  );
}

const OVERLAP = 48;

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { padding: 0 },
    band: {
      gap: 4,
      minHeight: 180,
      padding: 16,
      paddingBottom: OVERLAP + 16,
      backgroundColor: colors.secondary_500,
    },
    kind: { ...typography.content_bold, textTransform: 'uppercase', color: text.button_action },
    title: { ...typography.large_title_bold, color: text.button_action },
    description: { ...typography.subhead_bold, color: text.button_action },
    content: { gap: 16, padding: 16, marginTop: -OVERLAP },
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    when: { ...typography.subhead_bold, color: text.text_heading },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    icon: { width: 20, height: 20 },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
  });
