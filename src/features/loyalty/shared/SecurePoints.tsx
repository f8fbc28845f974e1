import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_MORE, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { ProfileImages } from '@/base/pictures/profileImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { PointsValue } from '../components/PointsValue';
import { VelmoSecurePopUp } from '../components/VelmoSecurePopUp';
import { VelmoSecureSupprtPopup } from '../components/VelmoSecureSupprtPopup';
import { getLoyaltyCustomer } from '../data/loyalty';
import { useMembershipLink } from '../logic/useMembershipLink';

const forwardIcon = mirroredInRTL(lineIcon(ChevronRight));

/** The names of the pages in analytics. */
const pageNames: Record<string, string | undefined> = {
  velmo_home_page: GA_VELMO_HOME.VELMO_CORE_HOMEPAGE,
  pharmacy_home_page: GA_VELMO_HOME.PHARMACY_HOMEPAGE,
  loyalty_home: GA_VELMO_HOME.LOYALTY_HOMEPAGE,
};

interface Props {
  /** The page that shows this card. */
  screenName: string;
  location?: string;
  /** Shows the points, but doesn't open another screen. */
  isDisabled?: boolean;
  /** Called after the account was linked. */
  onLinked?: () => void;
}

/** The points of the account holder, or a button that links the account to the programme. */
export function SecurePoints({ screenName, location, isDisabled, onLinked }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const patientId = useSelector(accountHolderId);
  const balanceQuery = useQuery(patientId ? { patientId } : null, params =>
    sendRequest(getLoyaltyCustomer, { params, showLoader: false }),
  );
  useOnReturn(balanceQuery.refetch);
  const membershipLink = useMembershipLink(pageNames[screenName] ?? '', () => {
    balanceQuery.refetch();
    onLinked?.();
  });
  const { emailDialog } = membershipLink;
  const isLinked = balanceQuery.data?.availablePoints != null;
  const isUnlinked = !!balanceQuery.data && !isLinked;

  function open() {
    const pageName = pageNames[screenName] ?? screenName;
    void createEvent(GA_MORE.MENU_CLICK, {
      screen_name: pageName,
      page_type: pageName,
      clicked_menu: 'secure',
      location,
      pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    });
    if (!isDisabled) navigate('LoyaltyDashboard', { screenName: 'more_menu' });
  }

  return (
    <View style={styles.card}>
      <Press onPress={open} pressedOpacity={0.6} style={styles.row}>
        <Graphic source={ProfileImages.POINTS} style={styles.icon} />
        <View style={styles.texts}>
          <Text style={styles.title}>{t('LoyaltySecure.velmoSecure')}</Text>
          {isLinked && <PointsValue balance={balanceQuery.data!} />}
          {isUnlinked && <Text style={styles.text}>{t('LoyaltySecure.link')}</Text>}
          {!!balanceQuery.error && !balanceQuery.data && (
            <Text style={styles.text}>{t('LoyaltySecure.alertMsg')}</Text>
          )}
        </View>
        {!isDisabled && <Graphic source={forwardIcon} style={styles.way} />}
      </Press>
      {isUnlinked && (
        <Press
          onPress={() => membershipLink.link()}
          disabled={membershipLink.isPending}
          pressedOpacity={0.6}
          style={styles.link}
        >
          <Text style={styles.linkText}>{t('LoyaltySecure.linkNow')}</Text>
        </Press>
      )}
      {emailDialog.isOpen && (
        <VelmoSecurePopUp
          email={emailDialog.email}
          error={emailDialog.error}
          initialEmail={membershipLink.typedEmail}
          onProceed={membershipLink.link}
          onRequestSupport={membershipLink.askForHelp}
          onClose={membershipLink.closeEmailDialog}
        />
      )}
      {membershipLink.isHelpRequested && <VelmoSecureSupprtPopup onClose={membershipLink.closeHelpDialog} />}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      paddingHorizontal: 16,
      borderRadius: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingVertical: 12 },
    icon: { width: 28, height: 28 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    way: { width: 20, height: 20, tintColor: text.action },
    link: { minHeight: 44, justifyContent: 'center', paddingStart: 40, marginBottom: 4 },
    linkText: { ...typography.content_bold, color: text.action },
  });
