import Store from 'lucide-react-native/icons/store';
import { StyleSheet, Text, View } from 'react-native';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/ramps';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { deliveryIcons } from '../../components/deliveryIcons';
import type { OrderPackage } from '../../data/order';
import { arrival } from '../logic/packages';

const store = line(Store, { color: green._700 });
const flash = { flag: FLAGSMITH_FLAGS.AE_APP_FLASH, keys: [FLAG_KEYS.FLASH_ENABLED] };
const pom = { flag: FLAGSMITH_FLAGS.AE_APP_POM, keys: [FLAG_KEYS.POM_ENABLED] };

interface Props {
  sent: OrderPackage;
  isInstore?: boolean;
  isPrescription: boolean;
}

/** When a package comes, or has come. */
export function Arrival({ sent, isInstore, isPrescription }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFlashEnabled = !!useEndFlagObject(flash);
  const isPomEnabled = !!useEndFlagObject(pom);
  const { way, time } = arrival(sent, isFlashEnabled);
  if (!time) return null;
  const isFlash = isFlashEnabled && sent.deliveryMethod === 'Flash';
  const kind = isFlash ? 'flash' : isPrescription && isPomEnabled ? 'rx' : 'standard';
  const when = {
    express: `${t('PersonalizationCard.arrivingBy')} ${time} ${t('PersonalizationCard.Today')}`,
    flash: `${t('PersonalizationCard.arrivingTodayBy')} ${time}`,
  };
  return (
    <View style={styles.row}>
      <Graphic source={isInstore ? store : deliveryIcons[kind]} style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.title}>
          {isInstore ? t('MyOrderDetails.purchaseInstore') : sent.delivery_title}
        </Text>
        <Text style={styles.text}>{way ? when[way] : time}</Text>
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
