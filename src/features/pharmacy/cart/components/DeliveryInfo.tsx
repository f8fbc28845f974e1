import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Price } from '@/components/money/Price';
import { HorizontalProgressBar } from '../../components/HorizontalProgressBar';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import type { CartGroup, CartView } from '../../shared/cartView';
import { missingForFreeDelivery } from '../logic/missingForFreeDelivery';

interface Props {
  group: CartGroup;
  currency: string;
  /**
   * The delivery charges of the cart. Set on screens where the user can add products, to show the amount that is
   * missing for a free delivery.
   */
  charge?: CartView['charge'];
}

/** The charge for one delivery of the cart. */
export function DeliveryInfo({ group, currency, charge }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const free = charge && missingForFreeDelivery(group);
  return (
    <View style={styles.whole}>
      <View style={styles.line}>
        <Text style={styles.text}>{t('OrderSummary.standard')}</Text>
        <Price amount={group.charge} currency={currency} size="small" />
      </View>
      {free && (
        <FreeDeliveryHint
          {...free}
          currency={currency}
          kind={group.delivery_type ?? 'STANDARD'}
          charge={charge}
        />
      )}
    </View>
  );
}

interface FreeDeliveryProps extends Required<Pick<Props, 'currency' | 'charge'>> {
  missingAmount: number;
  reachedShare: number;
  kind: string;
}

function FreeDeliveryHint({ missingAmount, reachedShare, currency, kind, charge }: FreeDeliveryProps) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const page = getAnalyticsPage(useRoute().params);
  const report = useEffectEvent(() => {
    void createEvent('minimum_delivery_progress_bar_viewed', {
      screen_name: page.screen_name,
      page_type: page.page_type,
      referrer_page: page.referrer_page ?? null,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      delivery_type: kind,
      express_delivery_charge: charge('expressDeliveryCharge'),
      standard_delivery_charge: charge('standardDeliveryCharge'),
    });
  });
  useEffect(() => report(), []);
  return (
    <>
      <HorizontalProgressBar
        progress={reachedShare}
        fillColor={tokens.surface.surface_primary}
        unfilledColor={tokens.colors.neutral_200}
      />
      <Text style={Styles(tokens).hint}>
        {t('Cart.toFreeDelivery', { amount: getPriceWithCurrency(missingAmount, currency) })}
      </Text>
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    hint: { ...typography.footer_medium, color: text.text_body },
  });
