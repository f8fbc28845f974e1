/** An order at the payment service, as the server has received it from there. */
export interface GatewayOrder {
  _links?: {
    /** The page on which the buyer pays. */
    payment?: { href?: string };
    /** The URL to which Apple's payment token is sent. */
    applePay?: { href?: string };
    /** A page that completes a payment made on the phone. Not all orders have one. */
    processing?: { href?: string };
  };
  amount?: { value: number; currencyCode: string };
  /**
   * The result of the payment by the URL that the payment page opens at its end. All consultations use the same URLs.
   */
  endings?: Record<string, PaymentPageResult>;
}

/**
 * How a payment page ended: with the URL for success ("done") or for a failure ("refused"), because the buyer cancelled
 * or closed it ("left"), or because it couldn't be shown ("pageFailed").
 */
export type PaymentPageResult = 'done' | 'refused' | 'left' | 'pageFailed';

export interface PageViewProps {
  address: string;
  /** Called with each URL that the page opens. In a browser, only the final pages report their URL. */
  onVisit: (address: string) => void;
  onLoad: () => void;
  /** Called with a URL that couldn't be loaded. */
  onError: (address: string) => void;
}
