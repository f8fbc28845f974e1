/** A visit, care at home or an order. */
export interface StillBooked {
  what: string;
  when: string;
  /** For whom, as its service writes the name. */
  userName?: string;
}

type Reader = () => Promise<StillBooked[]>;
let read: Reader = async () => [];

/** The features that know of it say here how it is read. */
export const setStillBookedReader = (reader: Reader) => void (read = reader);

/** What the whole family still waits for. */
export const readStillBooked = () => read();
