/** Visits at home as the device keeps them with their payment. Until they are booked, no list of the server has them. */
export interface HeldVisits {
  /** The id of the hold while `isHeld`, then the booking's number. */
  id: string;
  isHeld: boolean;
  bookingId: string;
  customerId: string;
  /** Missing in what an earlier version has stored. */
  visits?: { names: string[]; date: string; hours: string }[];
}
