/** A service that is done at a visit. */
export interface BookedService {
  typeId: string;
  serviceName?: string;
  /** In minutes. */
  serviceTime?: number;
  /** "Services" or "Packages". */
  type?: string;
  packageName?: string;
  packageId?: string;
}

export interface ServiceProvider {
  id?: string;
  name?: string;
  photo?: string;
  profession?: string;
  gender?: string;
  vaccinationStatus?: boolean;
}

/** A visit: one part of a day, and the services that are done then. */
export interface HomeVisit {
  id?: string | number;
  consignmentId: string;
  /** In capitals, such as "BOOKED", "STARTED", "COMPLETED", "CANCELLED". */
  status?: string;
  serviceDuration?: number;
  serviceDateTime?: string;
  /** The part of the day, such as "MORNING". */
  schedule?: string;
  slotTimings?: string;
  isReschedule?: boolean;
  sessions?: number;
  bookedservices?: BookedService[];
  /** Missing as long as it isn't known who will come. */
  serviceProviders?: ServiceProvider[];
}

export interface HomecareBooking {
  bookingId: string;
  /** When the app began to hold the times, with a UTC offset. */
  bookingDateTime?: string;
  status?: string;
  paymentStatus?: string;
  /** The latest payment that was begun for the booking. */
  paymentReference?: string;
  totalAmountOfAllServices?: number;
  CurrencyCode?: string;
  /** The gender that the patient asked for: "Female", or its translation into the language of the app at that time. */
  gender?: string;
  customerInfo?: {
    customerId?: string;
    name?: string;
    address?: string;
    latitude?: string;
    longitude?: string;
  };
  consignments?: HomeVisit[];
}

/** A visit for which a time should be held. */
export interface VisitRequest {
  serviceDateTime: string;
  schedule: string;
  bookedservices: { typeId: string; price?: number | string; packageId: string }[];
}

export interface BlockSlotRequest {
  customerInfo: {
    customerId: string;
    name: string;
    phone: string;
    email: string;
    city: string;
    address: string;
    latitude: string | 0;
    longitude: string | 0;
  };
  price: { typeId: string; price?: number }[];
  consignments: VisitRequest[];
}
