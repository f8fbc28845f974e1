import type { ReactNode } from 'react';
import { TRUE } from '@/base/constants/app';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useText } from '@/base/texts/text';
import { TitleTextBox } from '@/components/fields/TitleTextBox';
import { ReasonSheet, type Reason } from '@/components/sheets/ReasonSheet';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { reasonCancelAppointment } from '../data/appointments';

interface Props {
  visible: boolean;
  onClose: () => void;
  /** Gets the reason. What somebody has typed can hold anything, and is for the hospital alone. */
  cancelUserAppointment: (reason: string, isTyped: boolean) => void;
  isCancelling?: boolean;
  /** What the button says, where more than one appointment goes. */
  action?: string;
  /** What that means for the money. */
  children?: ReactNode;
}

async function readReasons(): Promise<Reason[]> {
  const { data = [] } = await sendRequest(reasonCancelAppointment, { showLoader: false });
  return data
    .filter(({ active }) => active === TRUE)
    .map(({ value, description }) => ({ value: description, text: value ?? description }));
}

/** Asks why somebody cancels a visit. A reason that isn't in the list can be typed. */
export function CancelAppiontment({
  visible,
  onClose,
  cancelUserAppointment,
  isCancelling,
  ...given
}: Props) {
  const t = useText();
  const { data: known = [], isLoading } = useQuery(visible ? {} : null, readReasons);
  const [chosen, setChosen] = useRestorableState<string>('reason');
  const [typed, setTyped] = useRestorableState('reason in words', '');
  const other = t('CancelAppointment.others');
  const words = chosen === other ? typed.trim() : '';
  return (
    <ReasonSheet
      visible={visible}
      onClose={onClose}
      title={t('CancellationRequest.pickerTitle')}
      text={t('CancellationRequest.subText')}
      reasons={isLoading ? [] : [...known, { value: other, text: other }]}
      selectedValue={chosen}
      onChoose={setChosen}
      confirmLabel={given.action ?? t('CancelAppointment.cancelBtnTxt')}
      isPending={isCancelling}
      onConfirm={() => cancelUserAppointment(words || chosen!, !!words)}
      below={
        chosen === other && (
          <SensitiveView>
            <TitleTextBox
              placeholderText={t('CancelAppointment.inputPlaceholder')}
              textValue={typed}
              onChangeText={setTyped}
            />
          </SensitiveView>
        )
      }
    >
      {given.children}
    </ReasonSheet>
  );
}
