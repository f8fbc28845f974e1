import type { Words } from '../refusals.ts';

/** How far the pharmacy has come: its own word for it, and what people read. */
export const orderSteps: readonly { status: string; title: Words }[] = [
  { status: 'Received', title: { en: 'Order received', ar: 'تم استلام الطلب' } },
  { status: 'Packed', title: { en: 'Packed', ar: 'تم التغليف' } },
  { status: 'Dispatch', title: { en: 'On its way', ar: 'غادر الصيدلية' } },
  { status: 'Out for delivery', title: { en: 'Out for delivery', ar: 'في الطريق إليك' } },
  { status: 'Delivered', title: { en: 'Delivered', ar: 'تم التوصيل' } },
];

export interface Order {
  id: string;
  /** The patient for whom it is. */
  patientId: string;
  method: 'Express' | 'Flash' | 'Standard';
  /** The last of `orderSteps` that is reached. */
  step: number;
  hoursAgo: number;
  items: Words[];
  /** How many of them, from the first on, the warehouse lacks. */
  missing?: number;
  address: Words;
  /** What the pharmacy fills against an electronic prescription. */
  prescription?: { amount: number; copay: number };
}

const nadAlSheba: Words = {
  en: 'Villa 12, Street 4, Nad Al Sheba, Dubai',
  ar: 'فيلا 12، شارع 4، ند الشبا، دبي',
};
const olaya: Words = { en: 'Flat 8, Al Olaya Street, Riyadh', ar: 'شقة 8، شارع العليا، الرياض' };

export const orders: readonly Order[] = [
  {
    id: '700100',
    patientId: '9715010000070',
    method: 'Standard',
    step: 4,
    hoursAgo: 70,
    items: [{ en: 'Hand cream', ar: 'كريم لليدين' }],
    address: nadAlSheba,
  },
  {
    id: '700101',
    patientId: '9715010000070',
    method: 'Express',
    step: 3,
    hoursAgo: 2,
    items: [
      { en: 'Vitamin D3 drops', ar: 'قطرات فيتامين د3' },
      { en: 'Digital thermometer', ar: 'ميزان حرارة رقمي' },
    ],
    address: nadAlSheba,
  },
  {
    id: '700102',
    patientId: '9715010000070',
    method: 'Standard',
    step: 1,
    hoursAgo: 20,
    items: [{ en: 'Sunscreen for children, SPF 50', ar: 'واقي شمس للأطفال بعامل حماية 50' }],
    address: nadAlSheba,
  },
  {
    id: '700103',
    patientId: '9715010000070',
    method: 'Standard',
    step: 0,
    hoursAgo: 5,
    items: [{ en: 'Blood pressure tablets, 5 mg', ar: 'أقراص لضغط الدم، 5 ملغ' }],
    address: nadAlSheba,
    prescription: { amount: 64, copay: 13 },
  },
  {
    id: '700201',
    patientId: '9665510000000',
    method: 'Standard',
    step: 2,
    hoursAgo: 26,
    items: [{ en: 'Saline nasal spray', ar: 'بخاخ أنف ملحي' }],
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
    items: [
      { en: 'Blood pressure monitor', ar: 'جهاز قياس ضغط الدم' },
      { en: 'Vitamin C tablets', ar: 'أقراص فيتامين سي' },
      { en: 'Wound plasters', ar: 'لصقات للجروح' },
    ],
    missing: 1,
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
