import { getExtension } from '@/base/helpers/fhir';
import { CURRENCY, type CountryCode } from '@/base/constants/app';
import { getFullNameOfUser, givenNames } from '@/base/helpers/fhirPatient';
import type { LoggedInUser } from '@/base/store/slices/user';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { parseLatLong } from '@/features/places/shared/latLong';
import type { NewOrder, OrderPayment } from '../../data/orderPayload';
import type { PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import type { Due } from './due';

export interface Wish {
  cart: PharmacyCart;
  country: CountryCode;
  user: LoggedInUser;
  address: SavedAddress;
  option: PaymentOption;
  due: Due;
  cardId?: string;
  /** Points, where the cart takes them. */
  pointsOption?: PaymentOption;
  loyalty?: { cardNumber?: string; conversion?: number };
  isMerged: boolean;
  erxId?: string | null;
  /** What the driver is to know: choices by id and name, and a note. */
  instructions: readonly { id: string; name: string }[];
  note: string;
  /** Cash takes the place of a payment that has failed. */
  isConverted: boolean;
}

const payment = ({ paymentMode, paymentOptionTypeId }: PaymentOption, amount: number): OrderPayment => ({
  method: paymentMode,
  amount,
  payment_option_type_id: paymentOptionTypeId,
});

/** Whom the driver asks for, where the address names somebody. */
function receiverOf({ userName = '', mobileNumber }: SavedAddress) {
  const [first_name, ...others] = userName.split(/\s+/).filter(Boolean);
  return {
    ...(first_name && { first_name, last_name: others.join(' ') }),
    ...(mobileNumber && { phone_number: mobileNumber }),
  };
}

/** An order as the shop wants it. */
export function getCreateOrderParams(wish: Wish): NewOrder & { cartId: string } {
  const { cart, user, address, option, due, pointsOption, note } = wish;
  const profile = user.userProfileList.find(({ resource }) => resource.id === user.userId)?.resource;
  const first_name = givenNames(profile) || undefined;
  const { lastName: last_name } = getFullNameOfUser(profile?.name);
  const person = { first_name, last_name, email: user.email };
  const place = parseLatLong(address.latLong);
  return {
    cartId: cart.cart_id,
    cart_currency: CURRENCY[wish.country],
    total_cart_amount: Number(cart.total),
    merge_shipment: wish.isMerged,
    ignore_express_products: false,
    ...(wish.cardId && { card_id: wish.cardId }),
    ...(wish.erxId && { erx_id: wish.erxId }),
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
      loyalty_card_number: wish.loyalty?.cardNumber,
      loyalty_conversion: wish.loyalty?.conversion,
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
      latitude: place?.latitude ?? 0,
      longitude: place?.longitude ?? 0,
      postal_code: address.postalCode || '00000',
      phone_number: user.mobileNumber,
      ...receiverOf(address),
    },
    delivery_instructions: [
      ...wish.instructions.map(({ id, name }) => ({ id, instructions: name })),
      ...(note.trim() ? [{ instructions: 'Additional Instructions', delivery_notes: note.trim() }] : []),
    ],
    convert_to_cod: wish.isConverted,
  };
}
