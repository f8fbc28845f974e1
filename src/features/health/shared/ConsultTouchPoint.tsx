/*
 * Shows a card after a visit that leads the account holder to the health profile. The summary is
 * reduced to a condition, which picks the title and the analytics status from the invitations;
 * without a condition nothing is drawn. Visibility and presses are both reported through one
 * helper, so that their events carry the same details. A press then either runs the caller's
 * onOpen or opens the dashboard.
 */
import { useNavigation } from '@react-navigation/native';
import HeartPulse from 'lucide-react-native/icons/heart-pulse';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { isRoute } from '@/base/navigation/ref';
import { lineIcon } from '@/base/pictures/picture';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { activateAccountHolder } from '@/server/session/family';
import { checkConditions } from './summaryRules';
import { useHealthSummary } from './useHealthSummary';

const { HP_CARD, BANNER_IMPRESSION } = GA_HEALTH_PROFILE;
/**
 * Created once for the module, so each render passes the same picture.
 */
const heart = lineIcon(HeartPulse, { strokeWidth: 1.25 });

/** The title for an empty health profile, and for one that is partly filled in. */
const invitations = {
  allNull: { status: 'health_profile_create', title: 'HealthFeed.begin' },
  someNull: { status: 'health_profile_partial', title: 'HealthFeed.complete' },
} as const;

interface Props {
  /**
   * The patient of the visit. The card appears only if this is the account holder, because it leads to their health
   * profile.
   */
  patientId?: string;
  /** The name of the current screen, and its type, for analytics. */
  screenName?: string;
  /**
   * Sent as page_type. The default belongs with the default screenName, so a caller that sets one
   * will normally set both.
   */
  pageType?: string;
  /** Opens the health profile. By default, the dashboard opens. */
  onOpen?: () => void;
}

/** After a visit, invites the account holder to fill in the health profile. Hidden if the profile is complete. */
export function ConsultTouchPoint({
  patientId,
  screenName = 'post consultation',
  pageType = 'post consultation page',
  onOpen,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // The filter takes a key for each reported item. There is a single card here, so the key is 0.
  const reportOnce = useImpressionFilter();
  const isAccountHolder = useSelector(accountHolderId) === patientId;
  const { data: summary } = useHealthSummary();
  // Stays undefined until the summary has loaded, which keeps the card from flashing up for users
  // who have a complete profile.
  const condition = summary && checkConditions(summary);
  // Stands below the hooks, because React needs the same hooks in each render. The route is
  // checked because not every set of screens contains the dashboard; the check applies even if
  // onOpen is given.
  if (!isAccountHolder || !condition || !isRoute('HealthProfileDashboard')) return null;
  const { status, title } = invitations[condition];
  // The details come last, so they would replace a common value of the same name. For an empty
  // profile, the status is "new" here, while the banner name is "health_profile_create".
  const report = (event: typeof HP_CARD | typeof BANNER_IMPRESSION, details: object) =>
    analyticsHealthProfile({
      eventName: event,
      screenName,
      value: {
        page_type: pageType,
        pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
        health_profile_status: condition === 'allNull' ? 'new' : 'partial',
        ...details,
      },
    });
  const reportImpression = () => report(BANNER_IMPRESSION, { banner_name: status });
  return (
    <InViewPort onChange={isVisible => isVisible && reportOnce(0, reportImpression)}>
      <Press
        onPress={() => {
          // Reported first, so the press counts whichever way the card opens the profile.
          report(HP_CARD, { card_location: screenName });
          // Replaces all that follows. A caller with its own onOpen must itself see to it that the
          // right family member is active.
          if (onOpen) return onOpen();
          // Another family member may be active at this moment. The switch has to precede the
          // navigation, so that the dashboard opens for the account holder.
          activateAccountHolder();
          navigate('HealthProfileDashboard', { ref: screenName });
        }}
        pressedOpacity={0.7}
        style={styles.card}
      >
        <Graphic source={heart} style={styles.heart} />
        <View style={styles.texts}>
          <Text style={styles.title}>{t(title)}</Text>
          <Text style={styles.text}>{t('HealthFeed.afterVisit')}</Text>
        </View>
      </Press>
    </InViewPort>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      padding: 16,
      borderRadius: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    heart: { width: 48, height: 48, tintColor: text.action },
    texts: { flex: 1, gap: 4 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
