import { supportedCountryCodes } from '@/base/constants/app';
import { store } from '@/base/store/handle';
import { canPayNow } from '../shared/canPayNow';
import type { AppointmentView } from '../shared/readAppointment';

/** Whether the page of an appointment offers to pay for it. */
export const mayPay = ({ status, isPast, isPaid, isOnline, amount, clinic }: AppointmentView) =>
  !isPast &&
  canPayNow({
    status,
    isPaid: isPaid || !(Number(amount) > 0),
    isHospital: clinic.type.toLowerCase() === 'hospital',
    isVideo: isOnline,
    isSaudi: store.getState().userReducer.storedCountryCode === supportedCountryCodes.SA,
  });
