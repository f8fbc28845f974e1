/*
 * Draws an order's progress as three discs on a dotted line, with an optional heading above and a
 * message below. The status and date props are gathered in `rest` and handed pair by pair to
 * `renderStep`, which turns each pair into an icon, a title and perhaps a date. The component
 * keeps no state: the props decide what is reached, the theme gives the colours, and the current
 * route decides on the heading. Steps don't look at each other, so a later one can be shown as
 * reached while an earlier one isn't.
 */
import { useRoute } from '@react-navigation/native';
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Package from 'lucide-react-native/icons/package';
import Truck from 'lucide-react-native/icons/truck';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Graphic } from '@/components/images/Graphic';

const ids = PharmacyAutomationIds.CURRENT_STATUS;

interface Props {
  /** The three steps: whether each is reached, and when. */
  processingStatus?: boolean;
  processedDate?: string;
  /**
   * The checkout pair belongs to the middle step, and the processing pair to the first one, whose
   * title and icon use the `received` key.
   */
  checkoutStatus?: boolean;
  checkoutDate?: string;
  onDeliveryStatus?: boolean;
  deliveryDate?: string;
  /** A sentence about the next step. */
  statusMsg?: string;
  /**
   * Decides alone whether the message box is rendered; `statusMsg` isn't checked. Left out, it
   * counts as true.
   */
  showMessage?: boolean;
}

/**
 * The keys are also the accepted values of the `icon` parameter in `renderStep`. The truck faces
 * one way, so it alone is mirrored for right-to-left languages.
 */
const icons = {
  received: lineIcon(ClipboardCheck),
  processing: lineIcon(Package),
  out: mirroredInRTL(lineIcon(Truck)),
};

/** The progress of an order in three steps. On the pharmacy's own page, the heading is left out. */
export function CurrentStatus({ statusMsg, showMessage = true, ...rest }: Props) {
  const t = useText();
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { text } = theme;
  // `useRoute` needs a screen around this component and throws without one. The name is compared
  // exactly, so renaming the `Pharmacy` route would bring the heading back there.
  const { name } = useRoute();
  // The defaults replace `undefined`, so a step without data counts as pending and undated.
  // `!!date` turns an empty string into `false`, because React Native doesn't accept a bare string
  // inside a `View`. `accessible` joins the title and date into one element for screen readers,
  // and the checked state tells them what the colours show.
  const renderStep = (title: TextKey, icon: keyof typeof icons, isReached = false, date = '') => (
    <View style={styles.step} accessible accessibilityState={{ checked: isReached }}>
      <View style={[styles.disc, isReached && styles.reached]}>
        <Graphic
          source={icons[icon]}
          {...renderAutomationIDs(ids.IMAGE)}
          style={[styles.icon, { tintColor: isReached ? text.button_action : text.text_placeholder }]}
        />
      </View>
      <Text style={[styles.name, !isReached && styles.pending]} {...renderAutomationIDs(ids.NAME)}>
        {t(title)}
      </Text>
      {!!date && (
        <Text style={styles.date} {...renderAutomationIDs(ids.DATE)}>
          {date}
        </Text>
      )}
    </View>
  );
  return (
    <View style={styles.container}>
      {name !== 'Pharmacy' && (
        <Text accessibilityRole="header" style={styles.heading}>
          {t('CurrentStatus.whatNext')}
        </Text>
      )}
      <View style={styles.steps}>
        <View style={styles.track} />
        {renderStep('CurrentStatus.received', 'received', rest.processingStatus, rest.processedDate)}
        {renderStep('CurrentStatus.processing', 'processing', rest.checkoutStatus, rest.checkoutDate)}
        {renderStep('CurrentStatus.outForDelivery', 'out', rest.onDeliveryStatus, rest.deliveryDate)}
      </View>
      {showMessage && (
        <Text style={styles.message} {...renderAutomationIDs(ids.MESSAGE)}>
          {statusMsg}
        </Text>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    container: { gap: 16 },
    heading: { ...typography.subhead_bold, color: text.text_heading },
    steps: { flexDirection: 'row' },
    track: {
      position: 'absolute',
      top: 25,
      start: '17%',
      end: '17%',
      borderTopWidth: 2,
      borderStyle: 'dotted',
      borderColor: border.border_control,
    },
    step: { flex: 1, alignItems: 'center', gap: 4 },
    disc: {
      width: 52,
      height: 52,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 26,
      backgroundColor: surface.surface_schedule,
    },
    reached: { backgroundColor: surface.surface_primary },
    icon: { width: 24, height: 24 },
    name: { ...typography.footer_bold, color: text.text_heading, textAlign: 'center' },
    pending: { color: text.text_body },
    date: { ...typography.footer_medium, color: text.text_body, textAlign: 'center' },
    message: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      overflow: 'hidden',
      color: text.text_heading,
      backgroundColor: surface.surface_primary_lighter,
    },
  });
