/*
 * Lets the user choose who pays for a prescription and, for insurance, which card to use. The
 * choice lives in the `payment` object from the parent: a tap calls its `setPayer` or
 * `selectCard`, and the selection shown is read back from the same object. The list of cards and
 * the button for a new one appear when insurance is chosen and a patient is known.
 */
import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { ChoiceCard } from '@/components/choices/ChoiceCard';
import { RadioButtonCard } from '@/components/choices/RadioButtonCard';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { LiveView } from '@/components/visibility/LiveView';
import { InsuranceCard } from '@/features/payment/shared/InsuranceCard';
import type { usePayment } from '../logic/usePayment';

/**
 * The pairs hold the value given to `setPayer` and the key of its label, in the order in which the
 * buttons appear. `as const` keeps the values as literal types instead of plain strings.
 */
const payers = [
  ['insurance', 'uploadRX.byInsurance'],
  ['self', 'uploadRX.byMyself'],
] as const;

interface Props {
  /** The patient whose insurance cards are offered. */
  patient?: Patient;
  /**
   * The caller passes the hook's result in, so this component doesn't call `usePayment` itself and
   * has no second copy of the choice.
   */
  payment: ReturnType<typeof usePayment>;
  /**
   * Shows the message about a missing payer. Choosing a payer here doesn't hide it; the caller has
   * to reset it.
   */
  isMissing: boolean;
}

/** Selects the payer: the patient, or one of the patient's insurances. */
export function PayerPicker({ patient, payment, isMissing }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // `card` is compared with the list's entries by identity, so it has to be the same object as in
  // the query's data. With an equal copy, no card would look selected.
  const { payer, setPayer, card } = payment;
  const title = t('uploadRX.whoPays');
  // True if there is no data and no request is running, for example after a failed one. An empty
  // list is still data, so a patient with 0 cards sees the `noCard` text instead.
  const isUnreadable = !payment.cardsQuery.data && !payment.cardsQuery.isFetching;
  // The patient is an argument because the prop can be undefined here. The button that calls this
  // is rendered below the check for a patient.
  const addInsurance = (resource: Patient) =>
    navigate('AddNewInsurance', { selectedProfile: { resource }, isFromUploadHomecare: true });
  return (
    <View style={styles.container}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <RadioGroup accessibilityLabel={title}>
        {payers.map(([value, label]) => (
          <RadioButtonCard
            key={value}
            titleText={t(label)}
            selected={payer === value}
            onSelect={() => setPayer(value)}
            btnStyle={styles.payer}
          />
        ))}
      </RadioGroup>
      <LiveView>{isMissing && <Text style={styles.fault}>{t('uploadRX.payerMissing')}</Text>}</LiveView>
      {payer === 'insurance' && patient && (
        <QueryBody
          query={payment.cardsQuery}
          loading={<Skeleton shapes={[{ height: 100, borderRadius: 12 }]} />}
        >
          {cards => (
            <>
              <RadioGroup accessibilityLabel={t('uploadRX.byInsurance')} style={styles.cards}>
                {cards.map(insuranceCard => (
                  <ChoiceCard
                    key={insuranceCard.id}
                    isSelected={insuranceCard === card}
                    onSelect={() => payment.selectCard(insuranceCard.id)}
                  >
                    <InsuranceCard card={insuranceCard} />
                  </ChoiceCard>
                ))}
              </RadioGroup>
              {!cards.length && <Text style={styles.text}>{t('uploadRX.noCard')}</Text>}
              <ThemedTransparentButton
                title={t('Prescription_eRx.addInsurance')}
                onPress={() => addInsurance(patient)}
              />
            </>
          )}
        </QueryBody>
      )}
      {payer === 'insurance' && isUnreadable && (
        <Text style={styles.text}>{t('uploadRX.cardsUnreadable')}</Text>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    container: { gap: 8 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    payer: { marginHorizontal: 0 },
    fault: { ...typography.footer_medium, color: text.caution_action },
    cards: { gap: 12 },
    text: { ...typography.content_regular, color: text.text_body },
  });
