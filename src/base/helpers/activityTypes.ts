import { CAROUSEL_CARD } from '@/base/constants/content';

/** The `type` of entries in the home screen's activity list. Entries with any other type are appointments. */
export const SHIPMENT_TXT = 'Shipment';
export const FOR_HOMECARE = 'Homecare';
export const PRESCRIPTION = 'Prescription';
export const LAB_REPORTS = 'Lab Reports';
/** A video appointment after which the patient can order a medicine. Only this device knows about such entries. */
export const WEIGHT_VISIT = 'Weight Visit';

const cardTypes = new Map<string | undefined, (typeof CAROUSEL_CARD)[keyof typeof CAROUSEL_CARD]>([
  [SHIPMENT_TXT, CAROUSEL_CARD.SHIPMENT],
  [FOR_HOMECARE, CAROUSEL_CARD.HOMECARE],
  [PRESCRIPTION, CAROUSEL_CARD.PRESCRIPTION],
  [LAB_REPORTS, CAROUSEL_CARD.LAB_REPORT],
]);

export const getCarouselCardType = (entry?: { type?: string } | null) =>
  cardTypes.get(entry?.type) ?? CAROUSEL_CARD.APPOINTMENT;
