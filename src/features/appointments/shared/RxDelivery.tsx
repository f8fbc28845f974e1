import { StyleSheet, Text } from 'react-native';
import { useText, type GetText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { SectionError } from '@/components/screen/SectionError';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Delivery {
  address?: SavedAddress;
  /** Whether there is certainly no address. By default the absence of `address` decides. */
  lacksAddress?: boolean;
  isOn: boolean;
  /** Why the pharmacy doesn't deliver to this address. */
  unavailableText?: string;
  /** Set if the addresses couldn't be read, which doesn't mean that there are none. */
  error?: unknown;
  isLoading?: boolean;
  refetch?: () => void;
}

function descriptionOf(t: GetText, { address, lacksAddress = !address, isOn, unavailableText }: Delivery) {
  if (address && unavailableText) return addressLine(address);
  if (address)
    return t(isOn ? 'RxDelivery.description' : 'RxDelivery.wouldCome', { address: addressLine(address) });
  return lacksAddress ? t(isOn ? 'HomecareCart.addressMessage' : 'RxDelivery.needsAddress') : undefined;
}

interface Props {
  delivery: Delivery & { toggle: () => void };
  disabled?: boolean;
  /** Says that an address is required. */
  error?: string;
}

/** A switch for the delivery of the medicines that the doctor prescribes. */
export function RxDelivery({ delivery, disabled, error }: Props) {
  const t = useText();
  const { isOn, toggle, refetch } = delivery;
  const message = error ?? delivery.unavailableText;
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <SwitchRow
        label={t('RxDelivery.title')}
        description={delivery.error ? undefined : descriptionOf(t, delivery)}
        isOn={isOn}
        onChange={toggle}
        disabled={disabled}
      />
      {!!message && (
        <Text style={styles.error} accessibilityRole="alert">
          {message}
        </Text>
      )}
      {!!delivery.error && refetch && (
        <SectionError
          message={t('EpharmacyAddress.unread')}
          isLoading={delivery.isLoading}
          onRetry={refetch}
        />
      )}
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ error: { ...typography.content_regular, marginTop: 8, color: text.caution_action } });
