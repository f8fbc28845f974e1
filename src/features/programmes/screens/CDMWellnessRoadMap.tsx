import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsCdmBookAppointmentClick } from '@/base/analytics/events/programme';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { LinearGradientView } from '@/components/sheets/LinearGradientView';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import { BookingFooter } from '../components/BookingFooter';
import { CDMWellnessRoadMapDashboard } from '../components/CDMWellnessRoadMapDashboard';
import { CDMWellnessRoadMapLanding } from '../components/CDMWellnessRoadMapLanding';
import { useProgrammeBooking } from '../logic/useProgrammeBooking';
import { useVisitTimes } from '../logic/useVisitTimes';
import { useHomeCDMServices } from '../shared/useHomeCDMServices';

/** The home screen of the care programme. New members see what it offers, the others see their progress. */
export function CDMWellnessRoadMap({ route: { params: member = {} } }: ScreenProps<'CDMWellnessRoadMap'>) {
  const { isNewUser, condition, referrerPage } = member;
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  const userId = useSelector(accountHolderId);
  const name = useSelector(accountHolderFirstName);
  const services = useHomeCDMServices({ findsDoctor: false });
  const booking = useProgrammeBooking(member, () =>
    analyticsCdmBookAppointmentClick({
      screen_name: isNewUser
        ? GA_EVENT_SCREEN_NAMES.CDP_WELLNESS_SCREEN
        : GA_EVENT_SCREEN_NAMES.CDP_WELLNESS_DASHBOARD,
      page_type: isNewUser ? GA_EVENT_PAGE_TYPE.WELLNESS_PAGE : GA_EVENT_PAGE_TYPE.DASHBOARD_PAGE,
      referrer_page: referrerPage,
      isNewUser,
      condition,
    }),
  );
  const visits = useVisitTimes();
  const { nextTime, getTime } = visits;
  function refetch() {
    services.refetch();
    visits.refetch();
  }
  function renderFooter() {
    const isTooEarly = services.eligibility?.bookAppointmentEligibility === false;
    const loadingError = !services.isFetching && !visits.isFetching && (
      <SectionError message={t('CareProgramme.nextUnread')} onRetry={refetch} />
    );
    if (services.isUnknown || (isTooEarly && !visits.isKnown)) return loadingError;
    const unavailableText = nextTime
      ? t('CareProgramme.booked', { time: nextTime })
      : t('CareProgramme.notYet');
    return (
      <>
        {!isNewUser && !visits.isKnown && loadingError}
        <BookingFooter booking={booking} unavailableText={isTooEarly ? unavailableText : undefined} />
      </>
    );
  }
  const person = { userId, name };
  const screenProps = { style: styles.content, footer: renderFooter() };
  const header = {
    headerTitle: t('CareProgramme.title'),
    leftImage: CommonImages.ARROW_LEFT,
    leftImageOnClick: goBackOrHome,
  };

  if (isNewUser)
    return (
      <Screen {...screenProps} header={<HeaderWithIcons {...header} />}>
        <CDMWellnessRoadMapLanding {...person} />
      </Screen>
    );
  return (
    <LinearGradientView
      colors={[tokens.colors.secondary_500, tokens.colors.secondary_500, tokens.colors.secondary_50]}
      locations={[0, 0.65, 0.9]}
      style={styles.ground}
    >
      <Screen
        {...screenProps}
        isTransparent
        header={
          <HeaderWithIcons
            {...header}
            showBottomSeprator={false}
            containerStyle={styles.clear}
            headerTitleStyle={styles.onGround}
            leftImageStyle={styles.arrow}
          />
        }
      >
        <CDMWellnessRoadMapDashboard {...person} member={member} getVisitTime={getTime} onRetry={refetch} />
      </Screen>
    </LinearGradientView>
  );
}

const Styles = ({ text }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 16 },
    ground: { flex: 1 },
    clear: { backgroundColor: 'transparent' },
    onGround: { color: text.button_action },
    arrow: { tintColor: text.button_action },
  });
