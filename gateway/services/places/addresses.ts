import { getBody, type PatientCall, type Service } from '../../routers.ts';
import type { SavedAddress } from '../../records.ts';
import { refuse } from '../../refusals.ts';
import { placeCalled } from '../../seed/placeNames.ts';

const unknownAddress = () => refuse(404, { en: 'There is no such address.', ar: 'لا يوجد عنوان بهذا الرقم.' });

const saved = { en: 'Address saved.', ar: 'تم حفظ العنوان.' };
const removed = { en: 'Address removed.', ar: 'تم حذف العنوان.' };

/** One address is in use, and one is the main one. A newly marked one takes the mark from the others. */
function keep(list: SavedAddress[], address: SavedAddress) {
  for (const other of list) {
    if (address.selected) other.selected = false;
    if (address.primary) other.primary = false;
  }
  const place = list.findIndex(({ id }) => id === address.id);
  if (place < 0) list.push(address);
  else list[place] = address;
}

/** The names of places are those of who reads them; building and landmark stay as somebody has typed them. */
function present({ translate }: PatientCall, address: SavedAddress): SavedAddress {
  const named = (place: unknown) => translate(placeCalled(String(place ?? '')));
  const parts = String(address.formattedAddress ?? '').split(/ - |، /);
  return {
    ...address,
    areaName: named(address.areaName),
    cityName: named(address.cityName),
    countryName: named(address.countryName),
    formattedAddress: parts.map(named).join(translate({ en: ' - ', ar: '، ' })),
  };
}

/** The addresses that a person has saved. */
export const addresses: Service = ({ patients }, at) => {
  const path = at.BASE_URL + at.GET_USER_ADDRESS_API;
  const listOf = ({ state, account }: PatientCall) => (state.addresses[account.patientId] ??= []);

  patients.get(path, call => ({ data: listOf(call).map(address => present(call, address)) }));

  const save = (call: PatientCall) => {
    const { account, translate, now } = call;
    const body = getBody<SavedAddress>(call);
    if (!/^-?[\d.]+,-?[\d.]+$/.test(body.latLong ?? '')) {
      throw refuse(400, { en: 'Where is this address?', ar: 'حدّد موقع العنوان على الخريطة.' });
    }
    const list = listOf(call);
    const known = list.find(({ id }) => id === body.id);
    if (body.id && !known) throw unknownAddress();
    const id = known?.id ?? `${account.patientId}-${now.toString(36)}-${list.length}`;
    // Replaces all fields of the address: its new place may have no street, for example.
    keep(list, {
      ...body,
      selected: body.selected ?? false,
      primary: body.primary ?? false,
      id,
      userId: account.patientId,
    });
    return { data: { addressId: id }, message: translate(saved) };
  };
  patients.post(path, save);
  patients.put(path, save);

  patients.delete(`${path}/:id`, call => {
    const list = listOf(call);
    const place = list.findIndex(({ id }) => id === call.pathParams.id);
    if (place < 0) throw unknownAddress();
    list.splice(place, 1);
    return { message: call.translate(removed) };
  });
};
