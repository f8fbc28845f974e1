import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { healthFeedEvent } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { configValue } from '@/base/helpers/appConfig';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { HeaderView } from '@/components/headers/HeaderView';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { HealthFeedCarousel } from '@/features/health/shared/HealthFeedCarousel';
import { useHealthFeed } from '@/features/health/shared/useHealthFeed';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { activateAccountHolder } from '@/server/session/family';
import { getCDMAppointmentDetails } from '../data/programme';
import type { MemberParams } from '../params';
import { ProgressRing } from './ProgressRing';
import { VisitCard } from './VisitCard';

const ForwardArrow = mirroredInRTL(CommonImages.IC_RIGHT_INDICATOR);

/** Joining the programme counts as the first step. */
const FIRST_STEP = 25;

const readProgress = (userId: string) => sendRequest(getCDMAppointmentDetails, { params: { userId } });
const visitShapes = [
  [
    { width: 48, height: 48, borderRadius: 24 },
    { width: 180, height: 20 },
  ],
] as const;

/**
 * The member's latest readings, with a link to the health profile. Shown if some of the expected readings are missing.
 */
function HealthFeed() {
  const t = useText();
  const theme = useTokenizedTheme();
  const { navigate } = useNavigation();
  const { data: feed } = useHealthFeed((cards, expected = 0) => cards > 0 && cards < expected);
  if (!feed?.cards.length) return null;

  function openProfile() {
    healthFeedEvent(GA_HEALTH_PROFILE.VIEW_ALL);
    activateAccountHolder();
    navigate('HealthProfileDashboard');
  }
  const { title, viewAll } = feed.config;
  const color = theme.text.button_action;
  return (
    <View style={Styles(theme).feed}>
      <HeaderView
        title={title || t('HealthFeed.title')}
        textColor={color}
        viewAll={viewAll}
        viewAllTextColor={color}
        onPressViewAll={openProfile}
      />
      <HealthFeedCarousel feed={feed} />
    </View>
  );
}

interface Props {
  userId: string;
  name: string;
  member: MemberParams;
  /** The time of a consultation, by its id. */
  getVisitTime: (id?: string) => string;
  /** Loads the other data of the screen again, which may be missing too. */
  onRetry: () => void;
}

/** The member's progress, and the consultations so far. */
export function CDMWellnessRoadMapDashboard({ userId, name, member, getVisitTime, onRetry }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const progress = useQuery(userId, readProgress);
  function refetch() {
    progress.refetch();
    onRetry();
  }
  // Until the programme's service has answered, or if it fails, the configuration decides what is shown.
  const defaults = configValue(useSelector(appConfigSelector), 'CdmWellnessRoadmapBg');
  const dashboard = progress.data ?? defaults;
  return (
    <SensitiveView style={styles.parts}>
      {!!name && <Text style={styles.hello}>{t('CareProgramme.hello', { name })}</Text>}
      <View style={styles.card}>
        <QueryBody
          query={{ ...progress, refetch }}
          loading={
            <Skeleton shapes={[{ width: 120, height: 20 }, ...visitShapes, ...visitShapes]} gap={16} />
          }
        >
          {({ progressPercentage, appointments }) => {
            const percent = progressPercentage || FIRST_STEP;
            const progressText = t('CareProgramme.progressValue', { percent: Math.round(percent) });
            return (
              <>
                <ScreenReaderText
                  text={`${t('CareProgramme.progress')}: ${progressText}`}
                  style={styles.progress}
                >
                  <ProgressRing percent={percent} />
                  <View style={styles.texts}>
                    <Text style={styles.title}>{t('CareProgramme.progress')}</Text>
                    <Text style={styles.text}>{progressText}</Text>
                  </View>
                </ScreenReaderText>
                <Text accessibilityRole="header" style={styles.title}>
                  {t('CareProgramme.visits')}
                </Text>
                {appointments?.length ? (
                  appointments.map((visit, index) => (
                    <VisitCard
                      key={visit.appointmentQmxId ?? index}
                      visit={visit}
                      time={getVisitTime(visit.appointmentQmxId)}
                    />
                  ))
                ) : (
                  <Text style={styles.text}>{t('CareProgramme.noVisits')}</Text>
                )}
              </>
            );
          }}
        </QueryBody>
      </View>
      {!!dashboard?.displayHealthFeed && <HealthFeed />}
      <Press
        onPress={() => navigate('CarePlan', { ...member, referrerPage: 'wellness plan' })}
        pressedOpacity={0.6}
        style={[styles.card, styles.plan]}
      >
        <View style={styles.texts}>
          <Text style={styles.title}>{t('CareProgramme.carePlan')}</Text>
          <Text style={styles.text}>{t('CareProgramme.carePlanHint')}</Text>
        </View>
        <Graphic source={ForwardArrow} style={styles.arrow} />
      </Press>
    </SensitiveView>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    parts: { gap: 16 },
    hello: { ...typography.large_title_bold, color: text.button_action },
    card: { gap: 12, padding: 16, borderRadius: 16, backgroundColor: surface.surface_card },
    // From edge to edge, since it scrolls.
    feed: { marginHorizontal: -16 },
    progress: { flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 8 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.headline_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    plan: { flexDirection: 'row', alignItems: 'center' },
    arrow: { width: 24, height: 24 },
  });
