import type { Appointment } from 'fhir/r4';
import type { AppUpdateRecord } from '../src/app/container/forcedUpdate/versions.ts';
import type { ProviderName } from '../src/server/network/endpoints/loginService.ts';
import type { CareDocument } from './homecare/records.ts';
import type {
  Cart,
  BookEntry,
  Message,
  PaperPrescription,
  PatientDocument,
  PaymentOrder,
  PlacedOrder,
  SentCode,
  Session,
  SignIn,
  SkinReport,
  Attempts,
  WeightVisit,
  WrittenReview,
} from './records.ts';
import { addresses } from './seed/addresses.ts';
import { appointments } from './seed/appointments.ts';
import { insurances, savedCards } from './seed/cards.ts';
import { flags } from './seed/flags.ts';
import { healthProfiles } from './seed/healthProfiles.ts';
import { careBookings, careCarts, careOrders } from './seed/homecare/bookings.ts';
import { referralCodes } from './seed/loyalty.ts';
import { packageBookings, packageOrders, partnerBookings } from './seed/packageBookings.ts';
import { hospitalProfiles, people } from './seed/people.ts';
import { returnRequests } from './seed/pharmacy/orderLines.ts';
import { programmeCards, programmeVisits } from './seed/programme.ts';
import { readingImports } from './seed/readingImports.ts';
import { visitRecords } from './seed/visitRecords.ts';

/** The ids of the slots of booked visits, which nobody else can book. */
const getBookedSlotIds = (visits: Record<string, Appointment>) =>
  Object.values(visits)
    .filter(({ status }) => status === 'booked')
    .flatMap(({ slot = [] }) => slot.map(({ reference }) => reference!));

export const seedState = (now = Date.now(), visits = { ...appointments(now), ...programmeVisits(now) }) => ({
  ...people(),
  hospitalProfiles: hospitalProfiles(),
  lastPatientNumber: 20_000_000,
  /** Phone numbers whose account was deleted: they count as new numbers, whatever their last digit is. */
  deletedNumbers: [] as string[],

  /** Identity numbers that were sent once with another birth date than the hospital's. */
  confirmedBirthDates: [] as string[],
  /** Patients, each with another phone number that was confirmed with a code. */
  confirmedNumbers: [] as string[],

  sessions: {} as Record<string, Session>,
  signIns: {} as Record<string, SignIn>,
  codes: {} as Record<string, SentCode>,
  /** Wrong attempts to enter a password or a birth date, by account. */
  tries: {} as Record<string, Attempts>,
  /** Sign-ins at a provider's page, by the code with which that page returns to the app. */
  providerCodes: {} as Record<
    string,
    { provider: ProviderName; email: string; mobile: string; signIn: string }
  >,
  /** Links in e-mails for setting a password, by their token. */
  passwordLinks: {} as Record<string, { accountId: string; sentAt: number }>,
  /** Phones registered for biometric sign-in, by device id. */
  devices: {} as Record<string, { accountId: string; publicKey: string }>,
  outbox: [] as Message[],

  notificationSettings: {} as Record<string, { isSMS: boolean; isEmail: boolean; isInApp: boolean }>,
  /** The phones that receive push messages, by device id. `pushPermissions` contains whether the phone shows them. */
  pushTokens: {} as Record<string, { userId: string; pnsHandle: string }>,
  pushPermissions: {} as Record<string, boolean>,
  locales: {} as Record<string, { languageCode?: string; countryCode?: string }>,

  /** Profile pictures in Base64, by the last part of their URL. */
  portraits: {} as Record<string, string>,

  /** The people who have used a friend's code, in order: the codes of the rewards are numbered by it. */
  referredBy: [] as { userId: string; code: string }[],
  /** The code with which each patient invites friends. */
  referralCodes: { ...referralCodes },
  /** Members of the points programme who have confirmed their e-mail address there. */
  linkedMembers: [] as string[],
  /** The answers with which members have earned additional points, by patient. */
  secureAnswers: {} as Record<string, object>,

  /** By the account holder's patient id. */
  addresses: addresses(),

  appointments: visits,
  lastAppointmentNumber: 500_000,
  /** What patients have ordered from their prescriptions, by encounter. */
  prescriptionOrders: {} as Record<string, { medicines?: object; labTests?: object }>,
  /** When the hospital has reminded the patient to pay, by appointment. */
  reminders: {} as Record<string, string>,
  /** The time of the payment, by the id of the booking or order. */
  paidAt: {} as Record<string, number>,
  /** The time of the cancellation or of the last refund, by the id of the booking or order. */
  cancelledAt: {} as Record<string, number>,
  readNotifications: [] as string[],
  clearedNotifications: [] as string[],
  feedback: [] as object[],
  /** Appointments whose slot is given to another patient during the payment. */
  lostAppointments: [] as string[],
  /** Medical records that the patient has opened. */
  viewedRecords: [] as string[],
  /** The records that were new when the user closed the notice about them, by account. */
  knownRecords: {} as Record<string, string[]>,
  /** When the records were last requested from the hospital, by patient. */
  recordSyncs: {} as Record<string, number>,
  /** When earlier readings were imported from a hospital, by patient, until the patient was told about it. */
  readingImports: readingImports(now),
  /** The health profiles, by patient. */
  healthProfiles: healthProfiles(now),
  /** Which cards of the health profile are shown or hidden, by the account holder's patient id. */
  healthViews: {} as Record<string, Record<string, boolean>>,
  /** The results of the skin advisor, by patient. */
  skinReports: {} as Record<string, SkinReport[]>,
  /** The documents that patients have added to their appointments, by id. */
  documents: {} as Record<string, PatientDocument>,
  visitRecords: visitRecords(now),
  insurances: { ...insurances(), ...programmeCards() },
  /** Saved cards, by the account holder's patient id. */
  savedCards: savedCards(),
  orders: { ...careOrders(now), ...packageOrders(now) } as Record<string, PaymentOrder>,
  books: { charges: [] as BookEntry[], refused: [] as BookEntry[], refunds: [] as BookEntry[] },
  /** The ids of booked slots. */
  takenSlots: getBookedSlotIds(visits),
  /** Slots that are held while an account books them, by account. */
  heldSlots: {} as Record<string, { slotId: string; until: number }>,
  /** Favourite doctors, by account. */
  favouriteDoctors: {} as Record<string, string[]>,

  /** The last searches, the newest first, by account. */
  searchTerms: {} as Record<string, Record<string, unknown>[]>,

  /** The pharmacy's carts, by id. Each belongs to an account or to a guest's phone. */
  carts: {} as Record<string, Cart>,
  /** Video visits of the weight programme, by id. */
  weightVisits: {} as Record<string, WeightVisit>,
  /** Orders that were placed here, in addition to those of the seed data. */
  placedOrders: [] as PlacedOrder[],
  /** The time at which this state was created. The times of the orders in the seed data are relative to it. */
  begunAt: now,
  cancelledOrders: [] as string[],
  /** Orders whose products are sold to other buyers during the payment. */
  lostOrders: [] as string[],
  /** The cancelled quantities, by order and sku. */
  cancelledLines: {} as Record<string, Record<string, number>>,
  /** Steps of orders that were set by hand (`PUT /dev/orders/ID`). */
  orderSteps: {} as Record<string, number>,
  /** When these steps were set, by order. */
  stepsSet: {} as Record<string, { step: number; at: number }[]>,
  /** The refunded money and points of an order. Points are stored as an amount of money. */
  givenBack: {} as Record<string, { money: number; points: number }>,
  /** Prices and stock that differ from the seed data, by sku. */
  productChanges: {} as Record<string, { price?: number; stock?: number }>,
  endedCoupons: [] as string[],
  /** Reviews of products. `reviewLikes` contains who likes which review. */
  reviews: [] as WrittenReview[],
  reviewLikes: {} as Record<string, string[]>,
  /** Prescriptions on paper, by the id that the pharmacy gives them. */
  paperPrescriptions: {} as Record<string, PaperPrescription>,
  /** Products that are returned to the pharmacy. */
  returns: returnRequests(),
  /** Products that are saved for later, by account. */
  wishLists: {} as Record<string, string[]>,
  /** The quantities of saved products that came from the cart. */
  savedCounts: {} as Record<string, Record<string, number>>,
  /** Care services that are saved for later, by account. */
  savedServices: {} as Record<string, string[]>,
  /** Carts for care at home, by id. */
  careCarts: careCarts(),
  /** Visits at home: confirmed ones, and those whose times are only held. */
  careBookings: careBookings(now),
  lastCareNumber: 700_100,
  careDocuments: {} as Record<string, CareDocument>,
  /** Health packages that were bought from us. `partnerBookings` contains those of the partner. */
  packageBookings: packageBookings(now),
  lastPackageNumber: 800_100,
  partnerBookings: partnerBookings(now),
  lastPartnerNumber: 7100,
  /** Products that were opened or bought after a search in the pharmacy. */
  productClicks: [] as object[],
  /** Products about which the account wants to be notified when they are back in stock, by account. */
  stockNotices: {} as Record<string, string[]>,

  /** People who have asked for a service that isn't available in their area yet. */
  areaLeads: [] as object[],

  /** Messages to the service desk. */
  supportTickets: [] as { id: string; userId?: string; subject: string; description: string }[],

  /** Answers to surveys about bookings. */
  surveyAnswers: [] as { accountId: string; eventId: string; orderId: string; answers: object[] }[],

  /** The oldest version of the app that is still supported, and where to get a newer one. */
  versions: { minVersion: '1.0.0', specificVersion: '' } as AppUpdateRecord,
  flags: flags(),
  flagTraits: {} as Record<string, Record<string, unknown>>,
});

/** The whole state of the gateway. It consists of plain data, so that it can be written to a file. */
export type State = ReturnType<typeof seedState>;
