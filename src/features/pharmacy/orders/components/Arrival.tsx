/*
 * Shows the icon, title and time of one package's arrival. The time and the fast method come from
 * getArrival, and two feature switches help to choose the kind of delivery. That kind selects the
 * icon and its automation ID, while the fast method alone selects the wording of the time.
 */
import Store from 'lucide-react-native/icons/store';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Graphic } from '@/components/images/Graphic';
import { deliveryIcons } from '../../components/deliveryIcons';
import type { OrderPackage } from '../../data/order';
import { isFlash } from '../../logic/deliveryMethod';
import { useFlashEnabled, usePomEnabled } from '../../shared/switches';
import { getArrival } from '../logic/packages';

const ids = PharmacyAutomationIds.ORDER_PACKAGE;
const storeIcon = lineIcon(Store, { color: green._700 });

interface Props {
  orderPackage: OrderPackage;
  isInstore?: boolean;
  /**
   * Changes the icon only while the prescription switch is on and the package doesn't count as
   * flash.
   */
  isPrescription: boolean;
}

/** When a package will be delivered, or has been delivered. */
export function Arrival({ orderPackage, isInstore, isPrescription }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFlashEnabled = useFlashEnabled();
  const isPomEnabled = usePomEnabled();
  const { fastMethod, time } = getArrival(orderPackage, isFlashEnabled);
  // Without a time nothing is shown, not even for a purchase in a store. The return has to stay
  // below the hooks, which React needs to run in the same order on each render.
  if (!time) return null;
  // The first match wins: flash, then prescription, then express, then standard. For example, a
  // prescription package with the fast method 'express' gets 'rx' here while the prescription
  // switch is on, yet its text still comes from texts.express.
  const deliveryKind =
    isFlashEnabled && isFlash(orderPackage)
      ? 'flash'
      : isPrescription && isPomEnabled
        ? 'rx'
        : fastMethod === 'express'
          ? fastMethod
          : 'standard';
  // The ID follows the delivery kind even when isInstore replaces the picture with the store icon.
  const automationIds = {
    flash: ids.FLASH,
    rx: ids.PRESCRIPTION,
    express: ids.EXPRESS,
    standard: ids.STANDARD,
  };
  // The keys have to match the values of fastMethod. Without a fast method the time is shown
  // alone, with no words around it.
  const texts = {
    express: `${t('PersonalizationCard.arrivingBy')} ${time} ${t('PersonalizationCard.Today')}`,
    flash: `${t('PersonalizationCard.arrivingTodayBy')} ${time}`,
  };
  return (
    <View style={styles.row}>
      <Graphic
        source={isInstore ? storeIcon : deliveryIcons[deliveryKind]}
        style={styles.icon}
        {...renderAutomationIDs(automationIds[deliveryKind])}
      />
      <View style={styles.texts}>
        <Text style={styles.title} {...renderAutomationIDs(ids.TITLE)}>
          {isInstore ? t('MyOrderDetails.purchaseInstore') : preventLineBreaks(orderPackage.delivery_title)}
        </Text>
        <Text style={styles.text} {...renderAutomationIDs(ids.DATE)}>
          {preventLineBreaks(fastMethod ? texts[fastMethod] : time)}
        </Text>
      </View>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingBottom: 12,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    icon: { width: 28, height: 28 },
    texts: { flex: 1 },
    title: { ...typography.footer_medium, color: text.text_body },
    text: { ...typography.content_bold, color: text.text_heading },
  });
