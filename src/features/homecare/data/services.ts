export interface HomecarePrice {
  ServiceId: string | number;
  salesPrice?: number | string;
  originalPrice?: number | string;
  discount?: number;
}

/** A service at home, or a package of them, as lists show it. */
export interface HomecareItem {
  hisid: string | number;
  name?: string;
  title?: string;
  /** "Services" or "Packages". */
  dataType?: string;
  /** The same, under the name that some answers use. */
  type?: string;
  photos?: { url?: string }[];
  /** In minutes. */
  serviceTime?: number;
  /** The next free time; `slot` is a part of the day, such as "MORNING". */
  nextavailableslot?: { date: string; slot: string } | null;
  /** Whether the service is offered at the place in the request. */
  serviceable?: boolean;
  isRxNeeded?: boolean;
  isConsentNeeded?: boolean;
  ServiceCategories?: { name?: string }[];
  /** The services of a package. */
  services?: { name?: string; isRxNeeded?: boolean; isConsentNeeded?: boolean }[];
  price?: HomecarePrice;
  /** How to prepare for the visit. */
  prerequisites?: string;
}

/** The full record, for the screen of a service. */
export interface HomecareDetails extends HomecareItem {
  /** The professions of the people who come. */
  resources?: { name?: string }[];
  /** These texts are HTML. Packages use the last one. */
  shortDescription?: string;
  longDescription?: string;
  description?: string;
  /** Until when a package is offered. */
  expirydate?: string;
  loyaltyPoints?: number;
}

/** A part of a category, which has a tile of its own. */
export interface Subcategory {
  subCategory: {
    id: string | number;
    attributes: {
      Name?: string;
      Description?: string;
      Photos?: { data?: { attributes?: { url?: string } }[] } | null;
    };
  };
}

export interface HomecareCategory {
  id: string | number;
  categoryId?: string;
  name?: string;
  description?: string;
  photos?: { url?: string }[];
  subCategory?: Subcategory[];
}

/** A suggestion for a typed text: a service, a category, or only words. */
export interface HomecareSuggestion {
  id?: string;
  name?: string;
  categoryName?: string;
  matching?: string;
}
