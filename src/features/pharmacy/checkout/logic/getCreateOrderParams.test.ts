import type { SavedAddress } from '@/features/places/data/addressDetails';
import { getCreateOrderParams, type OrderInput } from './getCreateOrderParams';

const holder = { first_name: 'Mariam Noor', last_name: 'Haddad', phone_number: '+971-501000000' };
const resource = { id: '1', name: [{ given: ['Mariam', 'Noor'], family: 'Haddad' }] };

test.each<[string, SavedAddress, object]>([
  ['whose address contains no name', {}, holder],
  [
    'for another person',
    { userName: 'Omar Al Ali', mobileNumber: '+971-502' },
    { first_name: 'Omar', last_name: 'Al Ali', phone_number: '+971-502' },
  ],
  [
    'for a person without a phone number',
    { userName: 'Omar' },
    { ...holder, first_name: 'Omar', last_name: '' },
  ],
])('the driver of an order %s asks for the right person', (_, address, receiver) => {
  const input = {
    cart: { cart_id: 'c', total: 1 },
    country: 'AE',
    user: { userId: '1', mobileNumber: holder.phone_number, userProfileList: [{ resource }] },
    address,
    option: { paymentMode: 'COD' },
    due: { due: 1, points: 0, payable: 1 },
    instructions: [],
    note: '',
    isMerged: false,
    isConverted: false,
  } as unknown as OrderInput;
  const { shipping_address, user } = getCreateOrderParams(input);
  expect(shipping_address).toMatchObject(receiver);
  expect(user).toMatchObject({ first_name: 'Mariam Noor', mobile_number: holder.phone_number });
});
