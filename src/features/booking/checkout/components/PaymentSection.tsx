import { getExtension } from '@/base/helpers/fhir';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CheckoutPayOptionCard } from '@/components/money/CheckoutPayOptionCard';
import { PaymentOptions } from '@/components/money/PaymentOptions';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { feeOf } from '../logic/fee';
import { isPaidOnline } from '@/features/payment/shared/ways';
import { saidIn } from '../logic/record';
import type { useCheckout } from '../logic/useCheckout';
import { useCurrency } from '@/components/money/useCurrency';

const SAVED_CARD = PAYMENT_OPTIONS.PAY_VIA_CARD.key;

/** How the visit is paid, and what it comes to. */
export function PaymentSection({ checkout }: { checkout: ReturnType<typeof useCheckout> }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const currency = useCurrency();
  const [isPicking, setIsPicking] = useState(false);
  const { savedCards, charges, method = '' } = checkout;
  const fee = feeOf(charges);
  const points = Number(getExtension(charges?.extension, 'loyaltyPointsEarned')) || 0;

  return (
    <>
      <PaymentOptions
        title={t('Checkout.paymentDetails')}
        options={checkout.options.map(option => ({
          ...option,
          title: t(option.title),
          below: (
            <CheckoutPayOptionCard
              itemKKey={option.key}
              payViaCards={SAVED_CARD}
              cardListData={savedCards.cards}
              selectedCard={savedCards.selected}
              setIsCardSelectionVisible={setIsPicking}
            />
          ),
        }))}
        selectedKey={method}
        onSelect={({ key }) => checkout.choose(key)}
        error={checkout.lacking === 'choice' ? t('quickBooking.SelectPaymentOptionMessage') : null}
      />
      {charges && (
        <View style={styles.summary}>
          <PaymentSummaryView
            currency={currency}
            paymentData={[
              {
                label: t(checkout.payer.isInsured ? 'Checkout.CoPay' : 'Checkout.ConsultationFees'),
                detail: checkout.payer.isInsured ? saidIn(charges, 'coPayMessage') : undefined,
                value: fee === undefined ? t('Checkout.underProcess') : fee / 100,
                isBold: true,
              },
            ]}
          />
          {points > 0 && isPaidOnline(method) && (
            <SensitiveView>
              <Text style={styles.points}>{t('Checkout.pointsEarned', { count: points })}</Text>
            </SensitiveView>
          )}
        </View>
      )}
      <SelectCardPopup
        visible={isPicking}
        cardDataRecord={savedCards.cards}
        onClose={() => setIsPicking(false)}
        onPressConfirm={cards => {
          savedCards.choose(cards);
          setIsPicking(false);
        }}
      />
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    points: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_loyalty_light,
      color: text.text_heading,
    },
  });
