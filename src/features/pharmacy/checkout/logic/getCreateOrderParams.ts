import type { CountryCode } from '@/base/constants/app';
import { getMarket } from '@/base/constants/markets';
import { getExtension } from '@/base/helpers/fhir';
import { getFullNameOfUser, getGivenNames } from '@/base/helpers/fhirPatient';
import type { LoggedInUser } from '@/base/store/slices/user';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { parseLatLong } from '@/features/places/shared/latLong';
import type { NewOrder, OrderPayment } from '../../data/orderPayload';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import type { AmountsDue } from './due';

export interface OrderInput {
  cart: PharmacyCart;
  country: CountryCode;
  user: LoggedInUser;
  address: SavedAddress;
  option: PaymentOption;
  due: AmountsDue;
  cardId?: string;
  /** The option to pay with points, if the cart has it. */
  pointsOption?: PaymentOption;
  loyalty?: { cardNumber?: string; conversion?: number };
  isMerged: boolean;
  erxId?: string | null;
  /** The instructions for the driver: the selected ones by id and name, and a note. */
  instructions: readonly { id: string; name: string }[];
  note: string;
  /** Cash on delivery replaces a payment that has failed. */
  isConverted: boolean;
}

const payment = ({ paymentMode, paymentOptionTypeId }: PaymentOption, amount: number): OrderPayment => ({
  method: paymentMode,
  amount,
  payment_option_type_id: paymentOptionTypeId,
});

/** The person for whom the driver asks, if the address contains a name. */
function recipientOf({ userName = '', mobileNumber }: SavedAddress) {
  const [first_name, ...others] = userName.split(/\s+/).filter(Boolean);
  return {
    ...(first_name && { first_name, last_name: others.join(' ') }),
    ...(mobileNumber && { phone_number: mobileNumber }),
  };
}

/** Creates an order in the format of the shop. */
export function getCreateOrderParams(input: OrderInput): NewOrder & { cartId: string } {
  const { cart, user, address, option, due, pointsOption, note } = input;
  const profile = user.userProfileList.find(({ resource }) => resource.id === user.userId)?.resource;
  const first_name = getGivenNames(profile) || undefined;
  const { lastName: last_name } = getFullNameOfUser(profile?.name);
  const person = { first_name, last_name, email: user.email };
  const coordinates = parseLatLong(address.latLong);
  return {
    cartId: cart.cart_id,
    cart_currency: getMarket(input.country).currency,
    total_cart_amount: Number(cart.total),
    merge_shipment: input.isMerged,
    ignore_express_products: false,
    ...(input.cardId && { card_id: input.cardId }),
    ...(input.erxId && { erx_id: input.erxId }),
    payment_options: [
      payment(option, due.due),
      ...(pointsOption && due.points > 0 ? [payment(pointsOption, due.points)] : []),
    ],
    user: {
      ...person,
      user_id: user.userId,
      date_of_birth: profile?.birthDate,
      mobile_number: user.mobileNumber,
      nationality: getExtension(profile?.extension, 'nationality')?.code,
      gender: profile?.gender,
      loyalty_card_number: input.loyalty?.cardNumber,
      loyalty_conversion: input.loyalty?.conversion,
    },
    shipping_address: {
      ...person,
      address_type: address.addressType,
      address_line1: address.formattedAddress ?? '',
      address_line2: '',
      flat_number: address.flatNumber ?? '',
      building_name: address.buildingName ?? '',
      landmark: address.landmark,
      region: address.areaName,
      area: address.areaName,
      city: address.cityName,
      country: address.countryName,
      latitude: coordinates?.latitude ?? 0,
      longitude: coordinates?.longitude ?? 0,
      postal_code: address.postalCode || '00000',
      phone_number: user.mobileNumber,
      ...recipientOf(address),
    },
    delivery_instructions: [
      ...input.instructions.map(({ id, name }) => ({ id, instructions: name })),
      ...(note.trim() ? [{ instructions: 'Additional Instructions', delivery_notes: note.trim() }] : []),
    ],
    convert_to_cod: input.isConverted,
  };
}
