import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LoadingBody } from '@/components/screen/QueryBody';
import { SectionError } from '@/components/screen/SectionError';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CheckoutCard } from '../../checkout/components/CheckoutCard';
import type { useRxDelivery } from '../../checkout/logic/useRxDelivery';

interface Props {
  delivery: ReturnType<typeof useRxDelivery>;
  /** Marks the address as missing, after the user has tried to book without one. */
  isMissing: boolean;
}

/** The address for the prescribed medicines. */
export function DeliveryAddress({ delivery, isMissing }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { address, unavailableText, isFetching, chooseAddress } = delivery;
  const change = address && (
    <Press itemName={t('ProgrammeCheckout.address')} onPress={chooseAddress} pressedOpacity={0.6}>
      <Text style={styles.link}>{t('BookAppointment.Change')}</Text>
    </Press>
  );
  return (
    <CheckoutCard title={t('ProgrammeCheckout.address')} action={change}>
      {address ? (
        <>
          <SensitiveView>
            <Text style={styles.address}>{addressLine(address)}</Text>
          </SensitiveView>
          {unavailableText && <Text style={styles.obstacle}>{unavailableText}</Text>}
        </>
      ) : delivery.error ? (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={isFetching}
          onRetry={delivery.refetch}
        />
      ) : isFetching ? (
        <LoadingBody />
      ) : (
        <>
          <Text
            style={[styles.text, isMissing && styles.missing]}
            accessibilityRole={isMissing ? 'alert' : 'text'}
          >
            {t('ProgrammeCheckout.needsAddress')}
          </Text>
          <ThemedSubmitButton
            type="secondary_L"
            title={t('ProgrammeCheckout.addAddress')}
            onPress={chooseAddress}
          />
        </>
      )}
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { ...typography.content_bold, color: text.action },
    address: { ...typography.content_regular, color: text.text_heading },
    obstacle: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    missing: { color: text.caution_action },
  });
