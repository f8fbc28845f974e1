/** The delivery address. */
interface ShippingAddress {
  address_type?: string;
  /** The whole address in one line. */
  address_line1: string;
  address_line2: '';
  flat_number: string;
  building_name: string;
  landmark?: string;
  region?: string;
  area?: string;
  city?: string;
  country?: string;
  latitude: number;
  longitude: number;
  /** "00000" if there is none. */
  postal_code: string;
  first_name?: string;
  last_name?: string;
  email?: string;
  phone_number?: string;
}

interface Buyer {
  user_id: string;
  first_name?: string;
  last_name?: string;
  email?: string;
  date_of_birth?: string;
  mobile_number?: string;
  nationality?: string;
  gender?: string;
  loyalty_card_number?: string;
  loyalty_conversion?: number;
}

/** An amount and its payment method. Points come second. */
export interface OrderPayment {
  method: string;
  amount: number;
  payment_option_type_id?: number | string;
  /** The token of the phone's own payment sheet. */
  token?: unknown;
}

/** An order in the format of the server, which refuses it if the price of the cart has changed. */
export interface NewOrder {
  cart_currency: string;
  total_cart_amount: number;
  merge_shipment: boolean;
  ignore_express_products: boolean;
  /** The id of a saved card. */
  card_id?: string;
  /** The id of the prescription for the order. */
  erx_id?: string;
  payment_options: OrderPayment[];
  user: Buyer;
  shipping_address: ShippingAddress;
  delivery_instructions: { id?: string; instructions: string; delivery_notes?: string }[];
  convert_to_cod: boolean;
}
