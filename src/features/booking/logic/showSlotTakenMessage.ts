import { ALERT_TOAST, ALERT_TOAST_SUCCESS } from '@/base/constants/app';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';

/** Says that a time is taken. The message looks like information, not like an error, since there are other times. */
export const showSlotTakenMessage = (message: string) =>
  void store.dispatch(
    openDialog({
      type: ALERT_TOAST,
      messageType: ALERT_TOAST_SUCCESS,
      message,
      messageImage: DoctorImages.NO_SLOT,
    }),
  );
