/** A future visit, care at home or an order that hasn't arrived. */
export interface OpenBooking {
  title: string;
  date: string;
  /** The patient's name, as the service writes it. */
  userName?: string;
}

type Reader = () => Promise<OpenBooking[]>;
let readBookings: Reader = async () => [];

/**
 * Registers the function that reads the bookings. The features that know them import this one, so it can't import them.
 */
export const setOpenBookingsReader = (reader: Reader) => void (readBookings = reader);

/** Reads what is still booked or ordered for the whole family. */
export const readFamilyBookings = () => readBookings();
