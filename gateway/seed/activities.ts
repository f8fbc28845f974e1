/*
 * Holds the sample orders of both markets and the pharmacy for prescriptions in each country. An
 * order stores its progress as a position in `orderSteps`, so inserting or moving a step changes
 * the status of existing orders. Ages are given in hours instead of dates, so the samples don't
 * grow older.
 */
import type { LocalizedText } from '../refusals.ts';

/** The steps of an order, with the pharmacy's own status and the text for users. */
export const orderSteps: readonly { status: string; title: LocalizedText }[] = [
  { status: 'Received', title: { en: 'Order received', ar: 'استلمنا طلبك' } },
  { status: 'Packed', title: { en: 'Packed', ar: 'تم التغليف' } },
  { status: 'Dispatch', title: { en: 'On its way', ar: 'غادر الصيدلية' } },
  { status: 'Out for delivery', title: { en: 'Out for delivery', ar: 'في الطريق إليك' } },
  { status: 'Delivered', title: { en: 'Delivered', ar: 'تم التوصيل' } },
];

/**
 * Most orders have neither `missing` nor `prescription`, so readers must expect both to be absent.
 */
export interface Order {
  id: string;
  /** The patient who needs the products. */
  patientId: string;
  method: 'Express' | 'Flash' | 'Standard';
  /** The index of the current step in `orderSteps`. */
  step: number;
  /**
   * A fixed age, not a point in time: whoever needs a date has to subtract it from the current
   * time.
   */
  hoursAgo: number;
  /** The products that the warehouse lacks, by sku. */
  missing?: readonly string[];
  /**
   * A finished text, not a reference to a saved address, so changes in `addresses.ts` don't reach
   * the orders.
   */
  address: LocalizedText;
  /** Exists if the pharmacy fills an electronic prescription. */
  prescription?: { amount: number; copay: number };
}

/**
 * Several orders share this object, so a new text applies to all of them.
 */
const nadAlSheba: LocalizedText = {
  en: 'Villa 12, Street 4, Nad Al Sheba, Dubai',
  ar: 'فيلا 12، شارع 4، ند الشبا، دبي',
};
const olaya: LocalizedText = { en: 'Flat 8, Al Olaya Street, Riyadh', ar: 'شقة 8، شارع العليا، الرياض' };

/**
 * Together the orders cover each step: 700103 is at 0, "Received", and 700100 at 4, "Delivered".
 * The last two, one for each market, are built from short rows and lack a product. `as const`
 * keeps those rows as tuples, so that `id` and `address` have their own types, and stops
 * "Standard" from widening to a string, which `Order` wouldn't accept.
 */
export const orders: readonly Order[] = [
  {
    id: '700100',
    patientId: '9715010000070',
    method: 'Standard',
    step: 4,
    hoursAgo: 70,
    address: nadAlSheba,
  },
  {
    id: '700101',
    patientId: '9715010000070',
    method: 'Express',
    step: 3,
    hoursAgo: 2,
    address: nadAlSheba,
  },
  {
    id: '700102',
    patientId: '9715010000070',
    method: 'Standard',
    step: 1,
    hoursAgo: 20,
    address: nadAlSheba,
  },
  {
    id: '700103',
    patientId: '9715010000070',
    method: 'Standard',
    step: 0,
    hoursAgo: 5,
    address: nadAlSheba,
    prescription: { amount: 64, copay: 13 },
  },
  {
    id: '700201',
    patientId: '9665510000000',
    method: 'Standard',
    step: 2,
    hoursAgo: 26,
    address: olaya,
  },
  ...(
    [
      ['700301', '9715010000300', nadAlSheba],
      ['700302', '9665510000300', olaya],
    ] as const
  ).map(([id, patientId, address]) => ({
    id,
    patientId,
    method: 'Standard' as const,
    step: 0,
    hoursAgo: 3,
    missing: ['71111'],
    address,
  })),
];

/** The pharmacy that fills prescriptions. */
export const prescriptionPharmacies = {
  AE: {
    name: { en: 'Pellio Pharmacy Al Wasl', ar: 'صيدلية بيليو - الوصل' },
    address: { en: 'Al Wasl Road, Dubai', ar: 'شارع الوصل، دبي' },
    phoneNumber: '+97143500100',
    whatsappNumber: '+971503500100',
  },
  SA: {
    name: { en: 'Pellio Pharmacy Al Olaya', ar: 'صيدلية بيليو - العليا' },
    address: { en: 'Al Olaya Street, Riyadh', ar: 'شارع العليا، الرياض' },
    phoneNumber: '+966114000100',
    whatsappNumber: '+966504000100',
  },
};
