import type { SavedAddress } from '../../records.ts';
import { refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getPlaceName } from '../../seed/placeNames.ts';

const unknownAddress = () => refuse(404, { en: 'There is no such address.', ar: 'لا يوجد عنوان بهذا الرقم.' });

const savedText = { en: 'Address saved.', ar: 'تم حفظ العنوان.' };
const removedText = { en: 'Address removed.', ar: 'تم حذف العنوان.' };

/** Adds or replaces an address. Only one address can be selected, and only one can be the primary one. */
function saveAddress(list: SavedAddress[], address: SavedAddress) {
  for (const other of list) {
    if (address.selected) other.selected = false;
    if (address.primary) other.primary = false;
  }
  const index = list.findIndex(({ id }) => id === address.id);
  if (index < 0) list.push(address);
  else list[index] = address;
}

/** Translates the names of places. The names of buildings and landmarks stay as the user has typed them. */
function toAnswer({ translate }: PatientCall, address: SavedAddress): SavedAddress {
  const getName = (place: unknown) => translate(getPlaceName(String(place ?? '')));
  const parts = String(address.formattedAddress ?? '').split(/ - |، /);
  return {
    ...address,
    areaName: getName(address.areaName),
    cityName: getName(address.cityName),
    countryName: getName(address.countryName),
    formattedAddress: parts.map(getName).join(translate({ en: ' - ', ar: '، ' })),
  };
}

/** The saved addresses of the account holder. */
export const addresses: Service = ({ patients }, endpoints) => {
  const addressesUrl = endpoints.BASE_URL + endpoints.GET_USER_ADDRESS_API;
  const getAddresses = ({ state, account }: PatientCall) => (state.addresses[account.patientId] ??= []);

  patients.get(addressesUrl, call => ({ data: getAddresses(call).map(address => toAnswer(call, address)) }));

  const save = (call: PatientCall) => {
    const { account, translate, now } = call;
    const body = getBody<SavedAddress>(call);
    if (!/^-?[\d.]+,-?[\d.]+$/.test(body.latLong ?? '')) {
      throw refuse(400, { en: 'Where is this address?', ar: 'حدّد موقع العنوان على الخريطة.' });
    }
    const list = getAddresses(call);
    const existing = list.find(({ id }) => id === body.id);
    if (body.id && !existing) throw unknownAddress();
    const id = existing?.id ?? `${account.patientId}-${now.toString(36)}-${list.length}`;
    // Replace all fields of the address: the new location may have no street, for example.
    saveAddress(list, {
      ...body,
      selected: body.selected ?? false,
      primary: body.primary ?? false,
      id,
      userId: account.patientId,
    });
    return { data: { addressId: id }, message: translate(savedText) };
  };
  patients.post(addressesUrl, save);
  patients.put(addressesUrl, save);

  patients.delete(`${addressesUrl}/:id`, call => {
    const list = getAddresses(call);
    const index = list.findIndex(({ id }) => id === call.pathParams.id);
    if (index < 0) throw unknownAddress();
    list.splice(index, 1);
    return { message: call.translate(removedText) };
  });
};
