/** Home visits that the device stores with their payment. No list of the server contains them until they are booked. */
export interface StoredHomeVisits {
  /** The id of the reservation while `isHeld`, then the number of the booking. */
  id: string;
  isHeld: boolean;
  bookingId: string;
  customerId: string;
  visits: { names: string[]; date: string; hours: string }[];
}
