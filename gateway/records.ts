import type { Coverage, Patient } from 'fhir/r4';
import type { ProviderName } from '../src/server/network/endpoints/loginService.ts';
import type { Order } from './seed/activities.ts';

export type Patients = Record<string, Patient>;

type Gender = 'male' | 'female';
type Holder = [
  first: string,
  last: string,
  Gender,
  born: string,
  nationality: string,
  city: string,
  area: string,
];
type Member = [first: string, Gender, born: string, relation: string, validUntil?: string];

/** Who shares an account. */
export interface Household {
  holder: Holder;
  family?: Member[];
  /** What the hospital doesn't know of them, as of some real patients. */
  lacks?: 'document' | 'state';
}

/** What the login service knows of a person. */
export interface Account {
  id: string;
  /** Calling code, "-" and national number, as in "+971-501234567". */
  mobile: string;
  email: string;
  /** The account holder's own profile. */
  patientId: string;
  familyIds: string[];
  passwordHash?: string;
  providers: ProviderName[];
  /** The code sent to the phone is all that this person is asked for. */
  codeIsEnough: boolean;
  /** Such a person has registered here, so the last digit of the number plays no part any more. */
  registered: boolean;
}

export interface Session {
  accountId: string;
  market: string;
  refreshToken: string;
  expiresAt: number;
}

/** A sign-in between the code sent to the phone and the last step. */
export interface SignIn {
  mobile: string;
  /** Absent for a new person. */
  accountId?: string;
  startedAt: number;
  /** An address that a provider has vouched for during a registration. */
  confirmedEmail?: string;
  confirmedProvider?: ProviderName;
  /** A provider knew the person by another address, so the birth date may settle who it is. */
  asksBirthDate?: boolean;
}

/** Guesses at a secret. */
export interface Tries {
  wrongTries: number;
  lockedUntil: number;
}

export interface SentCode extends Tries {
  code: string;
  to: string;
  sentAt: number;
  /** When the codes of the last quarter of an hour went out. */
  sendings: number[];
}

/** Somebody whom a hospital knows under a number. */
export interface HospitalProfile {
  hisSystemId: string;
  firstName: string;
  lastName: string;
  nameInitials: string;
  gender: 'male' | 'female';
  dateOfBirth: string;
  nationality: string;
}

/** A place that somebody has things delivered to. */
export interface SavedAddress {
  id: string;
  userId: string;
  /** "Home", "Office", or the person's own word. */
  addressType: string;
  /** Latitude and longitude with a comma between them. */
  latLong: string;
  /** The one in use. */
  selected: boolean;
  primary: boolean;
  [field: string]: unknown;
}

export interface Message {
  to: string;
  channel: 'sms' | 'email';
  text: string;
  code: string;
}

export interface FlagSetting {
  enabled: boolean;
  value?: unknown;
  /** Values that hold in one country only. */
  byCountry?: Record<string, unknown>;
}

/** What somebody is to pay at the payment gateway. Amounts are whole minor units. */
export interface PaymentOrder {
  reference: string;
  appointmentId: string;
  userId: string;
  amount: number;
  currency: 'AED' | 'SAR';
  state: 'STARTED' | 'AWAIT_3DS' | 'CAPTURED' | 'FAILED' | 'REVERSED';
  /** Where the payment page leads afterwards. */
  redirectUrl: string;
  cancelUrl: string;
  card?: SavedCard;
  /** The person has agreed to the payment on the phone before there was an order. */
  isAgreed?: boolean;
}

export interface SavedCard {
  cardToken: string;
  maskedCardNumber: string;
  cardType: string;
  cardHolderName: string;
  /** "2027-03" */
  expiry: string;
  isDefault: boolean;
}

/** A line in the books of the payment gateway. */
export interface Entry {
  reference: string;
  appointmentId: string;
  amount: number;
}

/** An insurance card. The application's servers write the number as a record. */
export interface InsuranceCard extends Omit<Coverage, 'subscriberId'> {
  subscriberId: { value: string };
  /** When its insurer was asked about it, as long as there is no answer. */
  askedAt?: number;
}

/** A file that a patient has added to an appointment for the doctor. */
export interface PatientDocument {
  id: string;
  appointmentId: string;
  /** The end of its address, which nobody can guess. */
  key: string;
  /** "pdf", "docx" or that of a picture. */
  kind: string;
  title: string;
  type: string;
  date: string;
  /** In Base64. */
  data: string;
  /** Those that were confirmed together stand under one title. */
  group?: { id: string; title: string; type: string; date: string };
}

/** A visit that has left a report. */
export interface VisitRecord {
  id: string;
  patientId: string;
  service: string;
  doctor: string;
  start: string;
  /** How many of its results are there. */
  ready: number;
  /** The end of its document's address. */
  key: string;
  /** The key in the link that was sent for it. */
  link?: string;
  /** The appointments to which it was added. */
  appointmentIds: string[];
  /** The programme for chronic illness has asked for it. */
  isOfProgramme?: boolean;
}

/** What somebody wants to buy at the pharmacy: how many, by sku. */
export interface Cart {
  id: string;
  owner: string;
  lines: Record<string, number>;
  /**
   * What a guest's cart and the person's own held before they were joined, until the person has chosen one or changed
   * the cart.
   */
  joined?: { own: Cart['lines']; guests: Cart['lines'] };
  /** The products in it that a doctor has prescribed. */
  prescribed?: string[];
  coupon?: string;
  paymentMode?: string;
  /** Medicines that go through the checkout by themselves. They stay in the cart that is named here until then. */
  partOf?: string;
}

/** A video visit of the weight programme, which belongs to a cart and stands in no calendar. */
export interface WeightVisit {
  patientId: string;
  start: string;
  /** When the doctor has hung up, and writes the prescription. */
  end: string;
  skus: string[];
}

/** How something comes: after its prescription, today, or with the van. */
export type DeliveryKind = 'RX' | 'FLASH' | 'EXPRESS' | 'STANDARD';

/** A product of an order, at the price that it had for one. It has a row for each package that holds some of it. */
export interface BoughtLine {
  sku: string;
  quantity: number;
  price: number;
  listPrice: number;
  kind: DeliveryKind;
  /** It came along with what was bought. */
  isFree?: boolean;
}

/** What somebody has ordered here from the pharmacy. Amounts are in the currency of its country. */
export interface PlacedOrder extends Omit<Order, 'hoursAgo' | 'step'> {
  placedAt: number;
  /** In which it was placed. Its buyer may have gone on to another one. */
  country: 'AE' | 'SA';
  /** The cart that it was. No cart is ordered twice. */
  cartId: string;
  owner: string;
  /** Whom its address names. Otherwise it goes to its patient. */
  recipient?: string;
  lines: Cart['lines'];
  bought: BoughtLine[];
  charges: { code: string; value: number }[];
  coupon?: { code: string; value: number };
  /** What points have paid of the total. */
  points: number;
  total: number;
  paymentMode: string;
  /** Where it is paid before it is sent: the order at the payment gateway. */
  reference?: string;
  erxId?: string;
  instructions: { id?: string; instructions: string; delivery_notes?: string }[];
}

/** Something that goes back to the pharmacy. */
export interface ReturnedLine {
  id: string;
  orderId: string;
  sku: string;
  quantity: number;
  reason: string;
  /** The package in which it came. Missing where only one has any. */
  kind?: DeliveryKind;
  /** Missing for what was sent back long ago. */
  askedAt?: number;
  isRefunded?: boolean;
  /** What its buyer got for it. */
  givenBack?: { money: number; points: number };
}

/** What somebody has written about a product. */
export interface WrittenReview {
  id: string;
  sku: string;
  patientId: string;
  nickname: string;
  isAnonymous: boolean;
  stars: number;
  title: string;
  text: string | null;
  writtenAt: number;
}

/** A prescription on paper that somebody has photographed. */
export interface PaperPrescription {
  accountId: string;
  /** Until it is sent, pages can come and go. */
  isSent: boolean;
  files: { fileId: string; name: string; type: string; contentType: string; data: string }[];
}

/** What the skin advisor has found, and the products that it has named. */
export interface SkinReport {
  findings: { name: string; value: number; feedback: string }[];
  suggestedItems: { item_id: string | number }[];
  takenAt: number;
}
