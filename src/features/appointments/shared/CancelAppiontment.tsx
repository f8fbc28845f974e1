import type { ReactNode } from 'react';
import { TRUE } from '@/base/constants/app';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { ReasonSheet, type Reason } from '@/components/sheets/ReasonSheet';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { reasonCancelAppointment } from '../data/appointments';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** Called with the reason. A typed reason may contain private details, so only the hospital may receive it. */
  cancelUserAppointment: (reason: string, isTyped: boolean) => void;
  isCancelling?: boolean;
  /** The label of the button, if more than one appointment is cancelled. */
  action?: string;
  /** Explains what happens to the money. */
  children?: ReactNode;
}

async function readReasons(): Promise<Reason[]> {
  const { data = [] } = await sendRequest(reasonCancelAppointment, { showLoader: false });
  return data
    .filter(({ active }) => active === TRUE)
    .map(({ value, description }) => ({ value: description, text: value ?? description }));
}

/** Asks why the patient cancels a visit. A reason that isn't in the list can be typed. */
export function CancelAppiontment({ visible, onClose, cancelUserAppointment, isCancelling, ...rest }: Props) {
  const t = useText();
  const { data: reasons = [], isFetching } = useQuery(visible ? {} : null, readReasons);
  const [selectedReason, setSelectedReason] = useRestorableState<string>('reason');
  const [typedReason, setTypedReason] = useRestorableState('reason in words', '');
  const otherReason = t('CancelAppointment.others');
  const customReason = selectedReason === otherReason ? typedReason.trim() : '';
  return (
    <ReasonSheet
      visible={visible}
      onClose={onClose}
      title={t('CancellationRequest.pickerTitle')}
      text={t('CancellationRequest.subText')}
      reasons={isFetching ? [] : [...reasons, { value: otherReason, text: otherReason }]}
      selectedValue={selectedReason}
      onSelect={setSelectedReason}
      confirmLabel={rest.action ?? t('CancelAppointment.cancelBtnTxt')}
      isPending={isCancelling}
      onConfirm={() => cancelUserAppointment(customReason || selectedReason!, !!customReason)}
      below={
        selectedReason === otherReason && (
          <SensitiveView>
            <TitleTextBox
              placeholderText={t('CancelAppointment.inputPlaceholder')}
              textValue={typedReason}
              onChangeText={setTypedReason}
            />
          </SensitiveView>
        )
      }
    >
      {rest.children}
    </ReasonSheet>
  );
}
