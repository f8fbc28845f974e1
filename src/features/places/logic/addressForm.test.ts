import { processValues } from '@/base/store/singletons/processValues';
import { emptyGuestUser, emptyLoggedInUser } from '@/base/store/slices/user';
import { replaceStore } from '../../../../testing/replaceStore';
import {
  addressFields,
  getAddressForm,
  isAnyChangeHappenInAddress,
  validateForm,
  type AddressErrors,
  type AddressForm,
} from './addressForm';

const userReducer = { loggedInUser: emptyLoggedInUser, guestUser: emptyGuestUser };
replaceStore({ userReducer });

const savedAddress = {
  addressType: 'Home',
  buildingName: 'Marina Heights',
  flatNumber: '1704',
  userName: 'Mariam',
  mobileNumber: '+971-501000000',
  primary: true,
};
const savedForm = getAddressForm(savedAddress);

test('a new address begins with the market’s calling code, and requires all fields but the landmark', () => {
  processValues.countryCode = 'SA';
  const form = getAddressForm();
  expect(form.country).toBe('966');
  expect(Object.entries(validateForm(form))).toEqual([
    ['buildingName', 'EpharmacyAddress.buildingNameError'],
    ['flatNumber', 'EpharmacyAddress.flatNumberError'],
    ['userName', 'EpharmacyAddress.nameError'],
    ['phoneNumber', 'EpharmacyAddress.phoneNumberError'],
    ['addressType', 'EpharmacyAddress.addressTypeError'],
  ]);
});

test.each<[Partial<AddressForm>, AddressErrors]>([
  [{}, {}],
  [{ buildingName: '  ' }, { buildingName: 'EpharmacyAddress.buildingNameError' }],
  [{ phoneNumber: ' 501000000 ' }, {}],
  [{ phoneNumber: '12' }, { phoneNumber: 'Validator.phoneNumberError' }],
  [{ addressType: 'Other', customType: ' ' }, { customType: 'EpharmacyAddress.addressTypeEnterError' }],
])('with the change %j, the errors are %j', (changed, errors) => {
  expect(validateForm({ ...savedForm, ...changed })).toEqual(errors);
});

test.each(['+971501000000', '+971-50 100 0000', '00971501000000'])(
  'an address with the number %s can be saved without typing it again',
  mobileNumber => {
    processValues.countryCode = 'AE';
    const form = getAddressForm({ ...savedAddress, mobileNumber });
    expect(validateForm(form)).toEqual({});
    expect(addressFields(form).mobileNumber).toBe(savedAddress.mobileNumber);
  },
);

test.each<[Partial<AddressForm>, object]>([
  [{ phoneNumber: ' 551000000 ', country: '966' }, { mobileNumber: '+966-551000000' }],
  [{ addressType: 'Other', customType: ' Gym ' }, { addressType: 'Gym' }],
  [{ addressType: 'Office', customType: 'Gym' }, { addressType: 'Office' }],
])('the change %j is saved as %j', (changed, fields) => {
  expect(addressFields({ ...savedForm, ...changed })).toEqual({ ...savedAddress, landmark: '', ...fields });
});

test.each<[string, Partial<AddressForm>, boolean]>([
  ['Home', {}, false],
  ['Home', { country: '966' }, true],
  ['Home', { buildingName: 'Marina Heights ' }, true],
  ['Home', { addressType: 'Office' }, true],
  ['Home', { addressType: 'Other' }, false],
  ['Gym', {}, false],
  ['Gym', { customType: 'Club' }, true],
])('an address of type "%s" with the change %j counts as changed: %s', (addressType, changed, expected) => {
  const initialForm = getAddressForm({ ...savedAddress, addressType });
  expect(isAnyChangeHappenInAddress({ ...initialForm, ...changed }, initialForm)).toBe(expected);
});
