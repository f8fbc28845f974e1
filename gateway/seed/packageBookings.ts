import type { Words } from '../refusals.ts';

interface PackageBooking {
  id: number;
  patientId: string;
  /** From now; below 0 it is over. */
  inDays: number;
  name: Words;
  facility: Words;
  isAtClinic?: boolean;
}

const facility = { en: 'Al Noor Diagnostics', ar: 'النور للتشخيص الطبي' };
const checkUp = { en: 'Heart check-up', ar: 'فحص القلب الشامل' };

/** Packages that the ready-made patients have booked. */
export const packageBookings: readonly PackageBooking[] = [
  {
    id: 7001,
    patientId: '9715010000000',
    inDays: 6,
    name: { en: 'Vitamin check at home', ar: 'فحص الفيتامينات في المنزل' },
    facility,
  },
  { id: 7002, patientId: '9715010000000', inDays: -40, name: checkUp, facility, isAtClinic: true },
  { id: 7003, patientId: '9665510000000', inDays: -20, name: checkUp, facility, isAtClinic: true },
];
