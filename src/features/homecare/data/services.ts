export interface HomecarePrice {
  ServiceId: string | number;
  salesPrice?: number | string;
  originalPrice?: number | string;
  discount?: number;
}

/** A service at home, or a package of them, as it stands in lists. */
export interface HomecareItem {
  hisid: string | number;
  name?: string;
  title?: string;
  /** "Services" or "Packages". */
  dataType?: string;
  /** The same, as some answers name it. */
  type?: string;
  photos?: { url?: string }[];
  /** In minutes. */
  serviceTime?: number;
  /** When somebody could come; `slot` is a part of the day, such as "MORNING". */
  nextavailableslot?: { date: string; slot: string } | null;
  /** Whether it is offered at the place that was asked about. */
  serviceable?: boolean;
  isRxNeeded?: boolean;
  isConsentNeeded?: boolean;
  ServiceCategories?: { name?: string }[];
  /** The services of a package. */
  services?: { name?: string; isRxNeeded?: boolean; isConsentNeeded?: boolean }[];
  price?: HomecarePrice;
  /** How to prepare for it. */
  prerequisites?: string;
}

/** The fuller record, for the page of a service. */
export interface HomecareDetails extends HomecareItem {
  /** The professions of those who come. */
  resources?: { name?: string }[];
  /** In HTML; the last one is a package's. */
  shortDescription?: string;
  longDescription?: string;
  description?: string;
  /** When the offer of a package ends. */
  expirydate?: string;
  loyaltyPoints?: number;
}

/** A part of a category, which has a tile of its own. */
export interface CategoryPart {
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
  subCategory?: CategoryPart[];
}

/** What may be meant by what somebody types: a service, a category, or words alone. */
export interface HomecareSuggestion {
  id?: string;
  name?: string;
  categoryName?: string;
  matching?: string;
}
