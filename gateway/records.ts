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

/** The people who share an account. */
export interface Household {
  holder: Holder;
  family?: Member[];
  /** A field that the hospital doesn't know, as for some real patients. */
  lacks?: 'document' | 'state';
}

/** An account, as the login service knows it. */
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
  /** Whether the code sent to the phone is enough to sign in. */
  codeIsEnough: boolean;
  /** Whether the user has registered here. The last digit of the phone number then doesn't matter any more. */
  registered: boolean;
}

export interface Session {
  accountId: string;
  market: string;
  refreshToken: string;
  expiresAt: number;
}

/** A sign-in that has started with a code sent to the phone, until its last step. */
export interface SignIn {
  mobile: string;
  /** Missing for a new user. */
  accountId?: string;
  startedAt: number;
  /** An e-mail address that a provider has confirmed during a registration. */
  confirmedEmail?: string;
  confirmedProvider?: ProviderName;
  /** Whether the birth date can confirm the user, because a provider knows them by another e-mail address. */
  asksBirthDate?: boolean;
}

/** The attempts to guess a secret. */
export interface Attempts {
  wrongTries: number;
  lockedUntil: number;
}

export interface SentCode extends Attempts {
  code: string;
  to: string;
  sentAt: number;
  /** When codes were sent in the last quarter of an hour. */
  sendings: number[];
}

/** A person whom a hospital knows by a phone number. */
export interface HospitalProfile {
  hisSystemId: string;
  firstName: string;
  lastName: string;
  nameInitials: string;
  gender: 'male' | 'female';
  dateOfBirth: string;
  nationality: string;
}

/** A saved delivery address. */
export interface SavedAddress {
  id: string;
  userId: string;
  /** "Home", "Office", or a name that the user has typed. */
  addressType: string;
  /** Latitude and longitude, separated by a comma. */
  latLong: string;
  /** Whether this address is selected in the app. */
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
  /** Values for single countries. */
  byCountry?: Record<string, unknown>;
}

/** An order at the payment gateway. Amounts are whole minor units. */
export interface PaymentOrder {
  reference: string;
  appointmentId: string;
  userId: string;
  amount: number;
  currency: 'AED' | 'SAR';
  state: 'STARTED' | 'AWAIT_3DS' | 'CAPTURED' | 'FAILED' | 'REVERSED';
  /** The URL to which the payment page returns. */
  redirectUrl: string;
  cancelUrl: string;
  card?: SavedCard;
  /** Whether the buyer has already confirmed the payment on the phone, before this order was created. */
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

/** An entry in the books of the payment gateway. */
export interface BookEntry {
  reference: string;
  appointmentId: string;
  amount: number;
}

/** An insurance card. The app's backend stores the subscriber id as a record. */
export interface InsuranceCard extends Omit<Coverage, 'subscriberId'> {
  subscriberId: { value: string };
  /** When the insurer was asked about the card, until it has answered. */
  askedAt?: number;
}

/** A file that a patient has added to an appointment, for the doctor. */
export interface PatientDocument {
  id: string;
  appointmentId: string;
  /** The last part of the file's URL, which can't be guessed. */
  key: string;
  /** "pdf", "docx" or the type of a picture. */
  kind: string;
  title: string;
  type: string;
  date: string;
  /** In Base64. */
  data: string;
  /** Documents that were confirmed together are shown under one title. */
  group?: { id: string; title: string; type: string; date: string };
}

/** A past visit with a report. */
export interface VisitRecord {
  id: string;
  patientId: string;
  service: string;
  doctor: string;
  start: string;
  /** How many of its results are available. */
  ready: number;
  /** The last part of the document's URL. */
  key: string;
  /** The key in the link that was sent for this report. */
  link?: string;
  /** The appointments to which the report was added. */
  appointmentIds: string[];
  /** Whether the report was made for the programme for chronic illness. */
  isOfProgramme?: boolean;
}

/** A cart of the pharmacy. `lines` contains the quantities by sku. */
export interface Cart {
  id: string;
  owner: string;
  lines: Record<string, number>;
  /**
   * The contents of the guest's cart and of the account's own cart before they were merged, until the buyer has chosen one of
   * them or changed the cart.
   */
  joined?: { own: Cart['lines']; guests: Cart['lines'] };
  /** The skus of products that a doctor has prescribed. */
  prescribed?: string[];
  coupon?: string;
  paymentMode?: string;
  /** For a cart with only the prescription medicines: the cart from which they come, and in which they stay until the order. */
  partOf?: string;
}

/** A video visit of the weight programme. It belongs to a cart, and isn't in any calendar. */
export interface WeightVisit {
  patientId: string;
  start: string;
  /** When the doctor ends the call and writes the prescription. */
  end: string;
  skus: string[];
}

/** How a product is delivered: after a check of the prescription, within an hour, on the same day, or later by van. */
export type DeliveryKind = 'RX' | 'FLASH' | 'EXPRESS' | 'STANDARD';

/** A product of an order, with its price for one pack. It has a row for each package that contains it. */
export interface BoughtLine {
  sku: string;
  quantity: number;
  price: number;
  listPrice: number;
  kind: DeliveryKind;
  /** Whether the pack was free with other products. */
  isFree?: boolean;
}

/** An order of the pharmacy that was placed here. Amounts are in the currency of its country. */
export interface PlacedOrder extends Omit<Order, 'hoursAgo' | 'step'> {
  placedAt: number;
  /** The country in which the order was placed. The buyer may have changed the country since. */
  country: 'AE' | 'SA';
  /** The cart that was ordered. A cart can be ordered only once. */
  cartId: string;
  owner: string;
  /** The recipient in the address. Without one, the order is delivered to its patient. */
  recipient?: string;
  lines: Cart['lines'];
  bought: BoughtLine[];
  charges: { code: string; value: number }[];
  coupon?: { code: string; value: number };
  /** The part of the total that was paid with points. */
  points: number;
  total: number;
  paymentMode: string;
  /** The id of the payment order, if the order has to be paid online. */
  reference?: string;
  erxId?: string;
  instructions: { id?: string; instructions: string; delivery_notes?: string }[];
}

/** A product that is returned to the pharmacy. */
export interface ReturnedLine {
  id: string;
  orderId: string;
  sku: string;
  quantity: number;
  reason: string;
  /** The package in which the product was delivered. Missing if only one package contains it. */
  kind?: DeliveryKind;
  /** Missing for the returns of the seed data. */
  askedAt?: number;
  isRefunded?: boolean;
  /** The refund for this product. */
  givenBack?: { money: number; points: number };
}

/** A buyer's review of a product. */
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

/** Photos of a prescription on paper. */
export interface PaperPrescription {
  accountId: string;
  /** Pages can be added and removed until the prescription is sent. */
  isSent: boolean;
  files: { fileId: string; name: string; type: string; contentType: string; data: string }[];
}

/** A result of the skin advisor, with the products that it has recommended. */
export interface SkinReport {
  findings: { name: string; value: number; feedback: string }[];
  suggestedItems: { item_id: string | number }[];
  takenAt: number;
}
