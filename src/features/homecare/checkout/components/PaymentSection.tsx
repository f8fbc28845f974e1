/*
 * Lets the patient choose how to pay and shows what it will cost. The options, the chosen method,
 * the saved cards and the amount all come from `payment`, and each choice is handed back to it, so
 * the section has no state of its own. The chosen method also decides whether the points line is
 * shown and how the sentence about the terms begins.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { configValue } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { useCurrency } from '@/components/money/useCurrency';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { PointsLine } from '../../components/PointsLine';
import type { useCarePayment } from '../logic/useCarePayment';

/**
 * Compared with `method` to pick the wording above the terms link, since Apple Pay has its own
 * text.
 */
const APPLE_PAY = PAYMENT_OPTIONS.APPLE_PAY.key;

interface Props {
  payment: ReturnType<typeof useCarePayment>;
  /** The default of `PointsLine`. */
  defaultPointsRate?: number;
}

/** The payment options, and the total. */
export function PaymentSection({ payment, defaultPointsRate }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // Used only if the payment names no currency, or an empty one.
  const marketCurrency = useCurrency();
  const configuration = useSelector(appConfigSelector);
  // `amount` is in minor units: 15,000 is shown as 150, while `PointsLine` gets the undivided
  // number. As long as it is undefined the whole summary is left out, but an amount of 0 is still
  // shown.
  const { savedCards, amount, method } = payment;
  // The address of the terms page. If the configuration has none, the sentence and its link are
  // left out, so the `PrivacyPolicy` screen is never opened without a page to load.
  const terms = configValue(configuration, 'term_condition_light');
  return (
    <>
      <PaymentMethodPicker
        options={payment.options.map(option => ({ ...option, title: t(option.title) }))}
        method={method}
        onSelect={payment.choose}
        cards={savedCards.cards}
        selectedCard={savedCards.selected}
        cardsError={savedCards.error}
        onCardsChange={savedCards.choose}
      />
      {amount !== undefined && (
        <View style={styles.summary}>
          <PaymentSummaryView
            title={t('HomecareCheckout.paymentSummary')}
            currency={payment.currency || marketCurrency}
            paymentData={[
              {
                label: t('HomecareCheckout.totalValue'),
                value: amount / 100,
                note: t('HomecareCheckout.toBePaidSubText'),
                isBold: true,
              },
            ]}
          />
          {isPaidOnline(method) && <PointsLine amount={amount} defaultRate={defaultPointsRate} />}
        </View>
      )}
      {!!terms && (
        <Text style={styles.terms}>
          {t(method === APPLE_PAY ? 'HomecareCheckout.tncApplePay' : 'HomecareCheckout.tnc1')}
          <TextLink
            style={styles.link}
            onPress={() => navigate('PrivacyPolicy', { title: t('HomecareCheckout.tnc2'), uri: terms })}
          >
            {t('HomecareCheckout.tnc2')}
          </TextLink>
        </Text>
      )}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    terms: { ...typography.footer_medium, color: text.text_body },
    link: { ...typography.footer_bold, color: text.action },
  });
