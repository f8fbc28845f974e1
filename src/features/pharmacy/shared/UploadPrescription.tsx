/*
 * Draws a card that leads to the upload of a prescription, in a pharmacy version and a homecare
 * version. The single flag isFromUploadHomecare chooses the texts, the automation ids, the fields
 * of the report and the parameters of the route. A press first sends the report and then
 * navigates, without waiting for the report.
 */
import { useNavigation } from '@react-navigation/native';
import FileText from 'lucide-react-native/icons/file-text';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/pharmacyEvents';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { discIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green, neutral } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

/**
 * Built once with fixed colours, so unlike the styles below it doesn't follow the theme.
 */
const prescription = discIcon(FileText, neutral.white, green._700);

const { PHARMACY, HOMECARE } = PharmacyAutomationIds.PRESCRIPTION_BANNER;

/**
 * The order is title, text, action, and the component takes them apart by position. "as const"
 * keeps the keys as literal types and the arrays at a fixed length.
 */
const textKeys = {
  pharmacy: ['EpharmacyHome.UploadPrescription', 'EpharmacyHome.medicinesEasily', 'EpharmacyHome.Upload'],
  homecare: ['Homecare.bookInsurance', 'Homecare.uploadClaim', 'Homecare.upload'],
} as const;

interface Props {
  /** The page that contains the card. */
  screenName?: string;
  isFromUploadHomecare?: boolean;
}

/** The card that opens the upload of a prescription. */
export function UploadPrescription({ screenName = '', isFromUploadHomecare = false }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [title, text, action] = textKeys[isFromUploadHomecare ? 'homecare' : 'pharmacy'];

  // void marks that the promise is left alone on purpose: a slow report must not hold up the
  // navigation.
  function open() {
    void createEvent(GA_LOG_EVENT_HOME.UPLOAD_PRESCRIPTIOM, {
      screen_name: screenName,
      ...(isFromUploadHomecare
        ? { page_type: 'homecare_home_page', product_type: 'homecare' }
        : { page_type: 'homepage', pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY }),
    });
    // The upload gets the version three times: as the home to which it belongs, as the flag
    // itself, and through the referrer. For homecare the referrer is a fixed name, while the
    // report above still contains the screenName that was passed in.
    const home = isFromUploadHomecare ? 'homecarehome' : 'epharmacyhome';
    const referrerPage = isFromUploadHomecare ? 'homecare_home_page' : screenName;
    navigate('UploadRx', { home, isFromUploadHomecare, referrerPage });
  }
  // The label joins title and text, so a screen reader reads the card as one button. The card
  // itself has an automation id only for homecare, but its icon has one in both versions.
  return (
    <Press
      onPress={open}
      accessibilityLabel={`${t(title)} ${t(text)}`}
      pressedOpacity={0.8}
      style={styles.card}
      {...renderAutomationIDs(
        isFromUploadHomecare ? HomecareAutomationIds.HC_HOMEPAGE.UPLOAD_BUTTON : undefined,
      )}
    >
      <Graphic
        source={prescription}
        style={styles.icon}
        {...renderAutomationIDs(isFromUploadHomecare ? HOMECARE : PHARMACY)}
      />
      <View style={styles.texts}>
        <Text style={styles.title}>{t(title)}</Text>
        <Text style={styles.text}>{t(text)}</Text>
      </View>
      <Text style={styles.action}>{t(action)}</Text>
    </Press>
  );
}

/**
 * The texts take the free width and push the action to the right edge. The action is a Text with
 * its own background, and hiding the overflow makes its rounded corners clip that.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      marginHorizontal: 16,
      padding: 16,
      borderRadius: 16,
      backgroundColor: surface.surface_primary,
    },
    icon: { width: 44, height: 44 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.button_action },
    text: { ...typography.footer_medium, color: text.button_action },
    action: {
      ...typography.content_bold,
      overflow: 'hidden',
      paddingHorizontal: 12,
      paddingVertical: 8,
      borderRadius: 8,
      color: text.action,
      backgroundColor: surface.surface_card,
    },
  });
