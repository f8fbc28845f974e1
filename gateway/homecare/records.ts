/** The services at home that somebody wants to book. */
export interface CareCart {
  id: string;
  /** The account, or the phone of a guest. */
  owner: string;
  entries: { entryNo: number; serviceId: string; quantity: number }[];
  lastEntryNo: number;
  /** The zone for which the prices were last shown. */
  zone?: string;
}

/** One visit: a part of a day, and who comes for what. */
export interface CareVisit {
  id: string;
  /** The market's day, as "YYYY-MM-DD". */
  date: string;
  period: string;
  /** Who comes, and so can't be booked by others. */
  crew: string;
  services: { id: string; packageId?: string }[];
}

export interface CareBooking {
  id: string;
  /** Its id while its times are only held. */
  heldAs: string;
  accountId: string;
  patientId: string;
  customer: { name: string; phone: string; email: string; city: string; address: string };
  country: 'AE' | 'SA';
  latitude: number;
  longitude: number;
  heldAt: number;
  /** False while its times are only held. */
  isConfirmed: boolean;
  visits: CareVisit[];
  /** In minor units. */
  amount: number;
  /** The order at the payment gateway that has paid for it. */
  reference?: string;
  gender?: string;
  symptoms?: string;
  documents: string[];
  isCancelled?: true;
  /** What its patient has said of it. */
  feedback?: { feedbackQuestionId: string; rating?: number; comments?: string }[];
}

/** A prescription, or another paper that a visit needs. */
export interface CareDocument {
  id: string;
  accountId: string;
  /** The end of its address, which nobody can guess. */
  key: string;
  kind: string;
  title: string;
  /** In Base64. */
  data: string;
}
