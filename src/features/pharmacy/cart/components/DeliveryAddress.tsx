import { useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_CHECKOUT } from '@/base/analytics/names/pharmacyEvents';
import { mobileNumberFormatter } from '@/base/helpers/contactDetails';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { addressLine } from '@/features/places/shared/addressText';
import { useIsFarFrom } from '@/features/places/shared/useIsFarFrom';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { getAnalyticsPage } from '../../shared/analyticsContext';

const ids = CartAutomationIds.DELIVERY_ADDRESS;

interface Props {
  address: SavedAddress;
  /** Nothing is delivered to this address. */
  isOutside: boolean;
  /** Shows the whole address, not only its first line, and whom the driver calls. */
  isWhole?: boolean;
  onChange: () => void;
}

const titles = { home: 'MyCart.deliveringToHome', office: 'MyCart.deliveringToOffice' } as const;

/** The delivery address, with a button to change it. */
export function DeliveryAddress({ address, isOutside, isWhole, onChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { addressType = '', userName, mobileNumber } = address;
  const formattedNumber = mobileNumber && keepLeftToRight(mobileNumberFormatter(mobileNumber));
  // On the line of a long name, the number would be divided.
  const recipient = [userName, formattedNumber].filter(Boolean).join('\n');
  const isFar = useIsFarFrom(address);
  const page = getAnalyticsPage(useRoute().params);
  const title = titles[addressType.toLowerCase() as keyof typeof titles];

  function change() {
    void createEvent(GA_LOG_EVENT_CHECKOUT.CHANGE_LOCATION, {
      screen_name: page.screen_name,
      page_type: page.page_type,
      referer_page: page.referrer_page,
    });
    onChange();
  }
  return (
    <View style={styles.row}>
      <SensitiveView style={styles.texts}>
        <Text style={styles.title} {...renderAutomationIDs(ids.TITLE)}>
          {title ? t(title) : t('MyCart.deliveringToOther') + addressType}
        </Text>
        <Text
          numberOfLines={isWhole ? undefined : 1}
          style={styles.address}
          {...renderAutomationIDs(ids.ADDRESS)}
        >
          {addressLine(address)}
        </Text>
        {isWhole && !!recipient && <Text style={styles.address}>{recipient}</Text>}
        {isOutside ? (
          <Text accessibilityRole="alert" style={[styles.hint, styles.caution]}>
            {t('EpharmacyAddress.deliveryNotAvailableAtTheMoment')}
          </Text>
        ) : (
          isFar && <Text style={styles.hint}>{t('EpharmacyAddress.farAway')}</Text>
        )}
      </SensitiveView>
      <Press
        accessibilityLabel={t('Cart.changeAddress')}
        onPress={change}
        pressedOpacity={0.6}
        style={styles.change}
      >
        <Text style={styles.link} {...renderAutomationIDs(ids.CHANGE)}>
          {t('EpharmacyAddress.Change')}
        </Text>
      </Press>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.content_bold, color: text.text_heading },
    address: { ...typography.footer_medium, color: text.text_body },
    hint: { ...typography.footer_bold, color: text.text_heading },
    caution: { color: text.caution_action },
    change: { minHeight: 44, justifyContent: 'center' },
    link: { ...typography.content_bold, color: text.action },
  });
