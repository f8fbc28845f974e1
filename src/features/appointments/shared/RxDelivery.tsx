import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SwitchRow } from '@/components/choices/SwitchRow';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Delivery {
  address?: SavedAddress;
  /** Otherwise there is an address, or nobody knows that yet. */
  lacksAddress?: boolean;
  isOn: boolean;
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
  const { address, lacksAddress = !address, isOn, toggle } = delivery;
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <SwitchRow
        label={t('RxDelivery.title')}
        description={
          address
            ? t(isOn ? 'RxDelivery.description' : 'RxDelivery.wouldCome', { address: addressLine(address) })
            : lacksAddress
              ? t(isOn ? 'HomecareCart.addressMessage' : 'RxDelivery.needsAddress')
              : undefined
        }
        isOn={isOn}
        onChange={toggle}
        disabled={disabled}
      />
      {!!error && (
        <Text style={styles.error} accessibilityRole="alert">
          {error}
        </Text>
      )}
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ error: { ...typography.content_regular, marginTop: 8, color: text.caution_action } });
