import { replaceStore } from '../../../../testing/replaceStore';
import { processValues } from '@/base/store/singletons/processValues';
import { emptyGuestUser, emptyLoggedInUser } from '@/base/store/slices/user';
import {
  addressFields,
  formOf,
  isAnyChangeHappenInAddress,
  validation,
  type AddressErrors,
  type AddressForm,
} from './addressForm';

const userReducer = { loggedInUser: emptyLoggedInUser, guestUser: emptyGuestUser };
replaceStore({ userReducer });

const saved = {
  addressType: 'Home',
  buildingName: 'Marina Heights',
  flatNumber: '1704',
  userName: 'Mariam',
  mobileNumber: '+971-501000000',
  primary: true,
};
const home = formOf(saved);

test('a new address begins with the code of the market, and everything but the landmark is asked for', () => {
  processValues.countryCode = 'SA';
  const form = formOf();
  expect(form.country).toBe('966');
  expect(Object.entries(validation(form))).toEqual([
    ['buildingName', 'EpharmacyAddress.buildingNameError'],
    ['flatNumber', 'EpharmacyAddress.flatNumberError'],
    ['userName', 'EpharmacyAddress.nameError'],
    ['phoneNumber', 'Validator.enterPhoneNumber'],
    ['addressType', 'EpharmacyAddress.addressTypeError'],
  ]);
});

test.each<[Partial<AddressForm>, AddressErrors]>([
  [{}, {}],
  [{ buildingName: '  ' }, { buildingName: 'EpharmacyAddress.buildingNameError' }],
  [{ phoneNumber: ' 501000000 ' }, {}],
  [{ phoneNumber: '12' }, { phoneNumber: 'Validator.phoneNumberError' }],
  [{ addressType: 'Other', customType: ' ' }, { customType: 'EpharmacyAddress.addressTypeEnterError' }],
])('with %j it is found that %j', (changed, faults) => {
  expect(validation({ ...home, ...changed })).toEqual(faults);
});

test.each(['+971501000000', '+971-50 100 0000', '00971501000000'])(
  'an address with the number %s can be saved without typing it again',
  mobileNumber => {
    processValues.countryCode = 'AE';
    const form = formOf({ ...saved, mobileNumber });
    expect(validation(form)).toEqual({});
    expect(addressFields(form).mobileNumber).toBe(saved.mobileNumber);
  },
);

test.each<[Partial<AddressForm>, object]>([
  [{ phoneNumber: ' 551000000 ', country: '966' }, { mobileNumber: '+966-551000000' }],
  [{ addressType: 'Other', customType: ' Gym ' }, { addressType: 'Gym' }],
  [{ addressType: 'Office', customType: 'Gym' }, { addressType: 'Office' }],
])('%j is saved as %j', (changed, fields) => {
  expect(addressFields({ ...home, ...changed })).toEqual({ ...saved, landmark: '', ...fields });
});

test.each<[string, Partial<AddressForm>, boolean]>([
  ['Home', {}, false],
  ['Home', { country: '966' }, true],
  ['Home', { buildingName: 'Marina Heights ' }, true],
  ['Home', { addressType: 'Office' }, true],
  ['Home', { addressType: 'Other' }, false],
  ['Gym', {}, false],
  ['Gym', { customType: 'Club' }, true],
])('"%s" with %j counts as changed: %s', (addressType, changed, expected) => {
  const first = formOf({ ...saved, addressType });
  expect(isAnyChangeHappenInAddress({ ...first, ...changed }, first)).toBe(expected);
});
