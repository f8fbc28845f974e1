import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { showAddressDetails } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  delivery: { address?: SavedAddress; isOn: boolean; toggle: () => void };
  disabled?: boolean;
}

/** An address in other letters than the text around it keeps its own order. */
const isolated = (text: string) => `\u2068${text}\u2069`;

/** Whether the medicines that the doctor prescribes are brought home. */
export function RxDelivery({ delivery: { address, isOn, toggle }, disabled }: Props) {
  const t = useText();
  return (
    <SensitiveView>
      <SwitchRow
        label={t('RxDelivery.title')}
        description={
          address
            ? t('RxDelivery.description', { address: isolated(showAddressDetails(address)) })
            : t('RxDelivery.needsAddress')
        }
        isOn={isOn}
        onChange={toggle}
        disabled={disabled}
      />
    </SensitiveView>
  );
}
