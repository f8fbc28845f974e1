import type { Appointment } from 'fhir/r4';
import type { AppUpdateRecord } from '../src/app/container/forcedUpdate/versions.ts';
import type { CareDocument } from './homecare/records.ts';
import type { ProviderName } from '../src/server/network/endpoints/loginService.ts';
import type {
  Cart,
  Entry,
  Message,
  PaperPrescription,
  PatientDocument,
  PaymentOrder,
  PlacedOrder,
  SentCode,
  Session,
  SignIn,
  SkinReport,
  Tries,
  WeightVisit,
  WrittenReview,
} from './records.ts';
import { addresses } from './seed/addresses.ts';
import { appointments } from './seed/appointments.ts';
import { insurances, savedCards } from './seed/cards.ts';
import { flags } from './seed/flags.ts';
import { careBookings, careCarts, careOrders } from './seed/homecare/bookings.ts';
import { packageBookings, packageOrders, partnerBookings } from './seed/packageBookings.ts';
import { healthProfiles } from './seed/healthProfiles.ts';
import { referralCodes } from './seed/loyalty.ts';
import { hospitalProfiles, people } from './seed/people.ts';
import { returnRequests } from './seed/pharmacy/orderLines.ts';
import { programmeCards, programmeVisits } from './seed/programme.ts';
import { readingImports } from './seed/readingImports.ts';
import { visitRecords } from './seed/visitRecords.ts';

/** The times of booked visits, which nobody else can have. */
const timesOf = (visits: Record<string, Appointment>) =>
  Object.values(visits)
    .filter(({ status }) => status === 'booked')
    .flatMap(({ slot = [] }) => slot.map(({ reference }) => reference!));

export const seedState = (now = Date.now(), visits = { ...appointments(now), ...programmeVisits(now) }) => ({
  ...people(),
  hospitalProfiles: hospitalProfiles(),
  lastPatientNumber: 20_000_000,
  /** Numbers whose account was deleted: they are new, whatever their last digit. */
  deletedNumbers: [] as string[],

  /** Numbers of documents with a birth date that differs from the hospital's and has been sent once. */
  confirmedBirthDates: [] as string[],
  /** Patients, each with another number at which they have received a code. */
  confirmedNumbers: [] as string[],

  sessions: {} as Record<string, Session>,
  signIns: {} as Record<string, SignIn>,
  codes: {} as Record<string, SentCode>,
  /** Wrong passwords and birth dates, by account. */
  tries: {} as Record<string, Tries>,
  /** Where a person has come to at a provider's page, by the code that the page hands back. */
  providerCodes: {} as Record<
    string,
    { provider: ProviderName; email: string; mobile: string; signIn: string }
  >,
  /** Links in e-mails that set a password, by their token. */
  passwordLinks: {} as Record<string, { accountId: string; sentAt: number }>,
  /** Phones registered for biometric sign-in, by device id. */
  devices: {} as Record<string, { accountId: string; publicKey: string }>,
  outbox: [] as Message[],

  notificationSettings: {} as Record<string, { isSMS: boolean; isEmail: boolean; isInApp: boolean }>,
  /** Phones that pushes go to, and whether the phone lets them through, by device id. */
  pushTokens: {} as Record<string, { userId: string; pnsHandle: string }>,
  pushPermissions: {} as Record<string, boolean>,
  locales: {} as Record<string, { languageCode?: string; countryCode?: string }>,

  /** Pictures that people have given their profiles, in Base64, by the end of their address. */
  portraits: {} as Record<string, string>,

  /** Who has come with a friend's code, in the order of their arrival: rewards are numbered by it. */
  referredBy: [] as { userId: string; code: string }[],
  /** With which code somebody invites others, by patient. */
  referralCodes: { ...referralCodes },
  /** Members of the points programme who have said by which e-mail address it knows them. */
  linkedMembers: [] as string[],
  /** What members have answered for further points, by patient. */
  secureAnswers: {} as Record<string, object>,

  /** By the account holder's patient id. */
  addresses: addresses(),

  appointments: visits,
  lastAppointmentNumber: 500_000,
  /** What patients have ordered of what a doctor prescribed, by the encounter. */
  prescriptionOrders: {} as Record<string, { medicines?: object; labTests?: object }>,
  /** When the hospital has reminded somebody to pay, by appointment. */
  reminders: {} as Record<string, string>,
  /** When something was paid, by the number under which that was done. */
  paidAt: {} as Record<string, number>,
  /** When it was called off, or some of its money was given back, last. */
  calledOffAt: {} as Record<string, number>,
  readNotifications: [] as string[],
  clearedNotifications: [] as string[],
  feedback: [] as object[],
  /** Appointments whose time somebody else gets while their patient pays. */
  lostAppointments: [] as string[],
  /** Medical records that their patient has looked at. */
  viewedRecords: [] as string[],
  /** The records that were new when somebody closed the notice of them, by account. */
  knownRecords: {} as Record<string, string[]>,
  /** When the hospital was last asked for its records, by patient. */
  recordSyncs: {} as Record<string, number>,
  /** When readings of former years have come from a hospital, by patient, as long as nobody has been told. */
  readingImports: readingImports(now),
  /** What is known of somebody's health, by patient. */
  healthProfiles: healthProfiles(now),
  /** The cards of the health profile that an account shows or hides, by the account holder. */
  healthViews: {} as Record<string, Record<string, boolean>>,
  /** What the advisor for one's skin has found, by patient. */
  skinReports: {} as Record<string, SkinReport[]>,
  /** What patients have added to their appointments, by id. */
  documents: {} as Record<string, PatientDocument>,
  visitRecords: visitRecords(now),
  insurances: { ...insurances(), ...programmeCards() },
  /** Cards kept for the next payment, by account holder. */
  savedCards: savedCards(),
  orders: { ...careOrders(now), ...packageOrders(now) } as Record<string, PaymentOrder>,
  books: { charges: [] as Entry[], refused: [] as Entry[], refunds: [] as Entry[] },
  /** Ids of the times that patients have booked. */
  takenSlots: timesOf(visits),
  /** Times that are kept for a while for who is about to book them, by account. */
  keptTimes: {} as Record<string, { slotId: string; until: number }>,
  /** The doctors that somebody has marked, by account. */
  favouriteDoctors: {} as Record<string, string[]>,

  /** What people have looked for, the last first, by account. */
  searchTerms: {} as Record<string, Record<string, unknown>[]>,

  /** The pharmacy's carts by their ids, each with the account or the guest's phone it belongs to. */
  carts: {} as Record<string, Cart>,
  /** Video visits of the weight programme, by id. */
  weightVisits: {} as Record<string, WeightVisit>,
  /** What people have ordered here, beside the ready-made orders. */
  placedOrders: [] as PlacedOrder[],
  /** The moment from which the ready-made orders are seen. */
  begunAt: now,
  cancelledOrders: [] as string[],
  /** Orders whose products somebody else gets while they are paid. */
  lostOrders: [] as string[],
  /** How many of a product no longer come, by order and sku. */
  cancelledLines: {} as Record<string, Record<string, number>>,
  /** The steps of orders that were set by hand (`PUT /dev/orders/ID`). */
  orderSteps: {} as Record<string, number>,
  /** When that was done, by order. */
  stepsSet: {} as Record<string, { step: number; at: number }[]>,
  /** What was given back of an order's money and points, in money. */
  givenBack: {} as Record<string, { money: number; points: number }>,
  /** Prices and stock that differ from those of the seed, by sku. */
  wareChanges: {} as Record<string, { price?: number; stock?: number }>,
  endedCoupons: [] as string[],
  /** What people have written about products, and whose reviews they like. */
  reviews: [] as WrittenReview[],
  reviewLikes: {} as Record<string, string[]>,
  /** Prescriptions on paper, by the id that the pharmacy has given them. */
  paperPrescriptions: {} as Record<string, PaperPrescription>,
  /** What goes back to the pharmacy. */
  returns: returnRequests(),
  /** The products that somebody has saved for later, by account. */
  wishLists: {} as Record<string, string[]>,
  /** Of what came onto that list from the cart: how many it was. */
  savedCounts: {} as Record<string, Record<string, number>>,
  /** The care at home that somebody has saved for later, by account. */
  savedServices: {} as Record<string, string[]>,
  /** What people want to have done at home, by the cart's id. */
  careCarts: careCarts(),
  /** Visits at home: those that stand, and those whose times are kept for a while. */
  careBookings: careBookings(now),
  lastCareNumber: 700_100,
  careDocuments: {} as Record<string, CareDocument>,
  /** Health packages that people have bought from us, and those that they have booked at the partner's. */
  packageBookings: packageBookings(now),
  lastPackageNumber: 800_100,
  partnerBookings: partnerBookings(now),
  lastPartnerNumber: 7100,
  /** What people have opened or bought after a search of the pharmacy. */
  productClicks: [] as object[],
  /** Products of which somebody wants to hear that they are back, by account. */
  stockNotices: {} as Record<string, string[]>,

  /** People who asked for a service where there is none yet. */
  areaLeads: [] as object[],

  /** What people have written to the service desk. */
  supportTickets: [] as { id: string; userId?: string; subject: string; description: string }[],

  /** What people have said about their bookings. */
  surveyAnswers: [] as { accountId: string; eventId: string; orderId: string; answers: object[] }[],

  /** Which versions of the application are still served, and where newer ones are to be had. */
  versions: { minVersion: '1.0.0', specificVersion: '' } as AppUpdateRecord,
  flags: flags(),
  flagTraits: {} as Record<string, Record<string, unknown>>,
});

/** Everything the gateway remembers. Plain data, so that it can be written to a file. */
export type State = ReturnType<typeof seedState>;
