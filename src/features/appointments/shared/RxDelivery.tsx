import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SwitchRow } from '@/components/choices/SwitchRow';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  delivery: { address?: SavedAddress; isOn: boolean; toggle: () => void };
  disabled?: boolean;
  /** Nothing goes on without an address. */
  error?: string;
}

/** Whether the medicines that the doctor prescribes are brought home. */
export function RxDelivery({ delivery: { address, isOn, toggle }, disabled, error }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <SwitchRow
        label={t('RxDelivery.title')}
        description={
          address
            ? t('RxDelivery.description', { address: addressLine(address) })
            : t('RxDelivery.needsAddress')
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
