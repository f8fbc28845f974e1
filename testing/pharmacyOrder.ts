/*
 * Turns a pharmacy cart into the payload of a new order, splitting the price between a payment
 * method and loyalty points if there are any. Options beyond the first three are spread last, so
 * they replace the default fields of the same name.
 */
import type { NewOrder } from '@/features/pharmacy/data/orderPayload';
import type { PharmacyCart } from '@/features/pharmacy/data/pharmacyCart';

interface OrderOptions {
  method?: string;
  /** The part of the price that is paid with loyalty points. */
  points?: number;
  fee?: number;
}

/** Builds an order of this cart to an address in Dubai, as the checkout sends it. */
export function buildOrder(cart: PharmacyCart, options: OrderOptions & Partial<NewOrder> = {}) {
  const { method = 'CARD', points = 0, fee = method === 'COD' ? 10 : 0, ...rest } = options;
  // Rounding to two decimals removes the residue of floating-point sums. A cart of 150 with COD
  // and 20 points gives 150 + 10 - 20 = 140, beside a LOYALTY entry of 20.
  const amount = Math.round((cart.total! + fee - points) * 100) / 100;
  const order: NewOrder & { cartId: string } = {
    cartId: cart.cart_id,
    cart_currency: 'AED',
    total_cart_amount: cart.total!,
    merge_shipment: false,
    ignore_express_products: false,
    payment_options: [
      { method, amount, payment_option_type_id: 1 },
      ...(points ? [{ method: 'LOYALTY', amount: points, payment_option_type_id: 5 }] : []),
    ],
    user: {
      user_id: '9715010000070',
      first_name: 'Khalid',
      last_name: 'Al Marri',
      mobile_number: '+971-501000007',
    },
    shipping_address: {
      address_line1: 'Villa 12, Nad Al Sheba, Dubai',
      address_line2: '',
      flat_number: '',
      building_name: 'Villa 12',
      latitude: 25.15,
      longitude: 55.3,
      postal_code: '00000',
      phone_number: '+971501000007',
    },
    delivery_instructions: [],
    convert_to_cod: false,
    ...rest,
  };
  return order;
}
