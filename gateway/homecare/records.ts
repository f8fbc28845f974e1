/** The services at home that a patient or a guest has put into the cart. */
export interface CareCart {
  id: string;
  /** The account, or the phone of a guest. */
  owner: string;
  entries: { entryNo: number; serviceId: string; quantity: number }[];
  lastEntryNo: number;
  /** The zone for which the prices were last shown. */
  zone?: string;
}

/** One visit, in one part of a day, by one crew. */
export interface CareVisit {
  id: string;
  /** The market's day, as "YYYY-MM-DD". */
  date: string;
  period: string;
  /** The crew can't be booked by others at the same time. */
  crew: string;
  services: { id: string; packageId?: string }[];
}

export interface CareBooking {
  id: string;
  /** The id that the booking had while its times were only held. */
  heldAs: string;
  accountId: string;
  patientId: string;
  customer: { name: string; phone: string; email: string; city: string; address: string };
  country: 'AE' | 'SA';
  latitude: number;
  longitude: number;
  heldAt: number;
  /** False while the times are only held. */
  isConfirmed: boolean;
  visits: CareVisit[];
  /** In minor units. */
  amount: number;
  /** The payment order that has paid for the booking. */
  reference?: string;
  gender?: string;
  symptoms?: string;
  documents: string[];
  isCancelled?: true;
  /** The patient's feedback. */
  feedback?: { feedbackQuestionId: string; rating?: number; comments?: string }[];
}

/** A prescription or another document that a visit requires. */
export interface CareDocument {
  id: string;
  accountId: string;
  /** The last part of the document's URL, which can't be guessed. */
  key: string;
  kind: string;
  title: string;
  /** In Base64. */
  data: string;
}
