import { CAROUSEL_CARD } from '@/base/constants/content';

/** The `type` of an entry of the home activity list. Appointments have another one. */
export const SHIPMENT_TXT = 'Shipment';
export const FOR_HOMECARE = 'Homecare';
export const PRESCRIPTION = 'Prescription';
export const LAB_REPORTS = 'Lab Reports';
/** A video visit after which a medicine can be ordered. The device alone knows of it. */
export const WEIGHT_VISIT = 'Weight Visit';

const cards = new Map<string | undefined, (typeof CAROUSEL_CARD)[keyof typeof CAROUSEL_CARD]>([
  [SHIPMENT_TXT, CAROUSEL_CARD.SHIPMENT],
  [FOR_HOMECARE, CAROUSEL_CARD.HOMECARE],
  [PRESCRIPTION, CAROUSEL_CARD.PRESCRIPTION],
  [LAB_REPORTS, CAROUSEL_CARD.LAB_REPORT],
]);

export const getCarouselCardType = (entry?: { type?: string } | null) =>
  cards.get(entry?.type) ?? CAROUSEL_CARD.APPOINTMENT;
