/** An order at the payment service, as the server has it from there. */
export interface GatewayOrder {
  _links?: {
    /** The page on which one pays. */
    payment?: { href?: string };
    /** Where Apple's token goes. */
    applePay?: { href?: string };
    /** The page that completes what was paid on the phone, where there is one. */
    processing?: { href?: string };
  };
  amount?: { value: number; currencyCode: string };
  /** How it has ended when its page comes to one of these addresses. Consultations all have the same ones. */
  endings?: Record<string, PageEnding>;
}

/**
 * How a payment page ended: it led to the address for afterwards ("done") or to that for a failure ("refused"), was called
 * off or closed ("left"), or couldn't be shown.
 */
export type PageEnding = 'done' | 'refused' | 'left' | 'broken';

export interface PageViewProps {
  address: string;
  /** Told of each address that the page comes to; in a browser only of those that tell it themselves. */
  onVisit: (address: string) => void;
  onLoad: () => void;
  /** An address couldn't be loaded. */
  onError: (address: string) => void;
}
