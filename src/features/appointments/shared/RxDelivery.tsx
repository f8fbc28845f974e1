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
  /** Otherwise there is an address, or nobody knows that yet. */
  lacksAddress?: boolean;
  isOn: boolean;
  /** Why nothing is brought to this address. */
  obstacle?: string;
  /** The addresses couldn't be read: that isn't "none". */
  error?: unknown;
  isLoading?: boolean;
  refetch?: () => void;
}

function descriptionOf(t: GetText, { address, lacksAddress = !address, isOn, obstacle }: Delivery) {
  if (address && obstacle) return addressLine(address);
  if (address)
    return t(isOn ? 'RxDelivery.description' : 'RxDelivery.wouldCome', { address: addressLine(address) });
  return lacksAddress ? t(isOn ? 'HomecareCart.addressMessage' : 'RxDelivery.needsAddress') : undefined;
}

interface Props {
  delivery: Delivery & { toggle: () => void };
  disabled?: boolean;
  /** Nothing goes on without an address. */
  error?: string;
}

/** Whether the medicines that the doctor prescribes are brought home. */
export function RxDelivery({ delivery, disabled, error }: Props) {
  const t = useText();
  const { isOn, toggle, refetch } = delivery;
  const fault = error ?? delivery.obstacle;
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
      {!!fault && (
        <Text style={styles.error} accessibilityRole="alert">
          {fault}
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
