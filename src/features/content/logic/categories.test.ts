import * as ref from '@/base/navigation/ref';
import { replaceStore } from '../../../../testing/replaceStore';
import { getTileActions } from './categories';
import { toComponents } from './components';
import { openContentLink } from './openContentLink';

jest.mock('./openContentLink', () => ({ openContentLink: jest.fn() }));

const page = { screen_name: 'Home page', page_type: 'homepage', page_id: null, referrer_page: null };

function pressTile(source_type: string | null | undefined, item: object) {
  jest.spyOn(ref, 'isRoute').mockReturnValue(true);
  const navigate = jest.spyOn(ref.navigationRef, 'navigate').mockImplementation(() => {});
  navigate.mockClear();
  jest.mocked(openContentLink).mockClear();
  const template = [{ component_type: 'categories', source_type, items: [item] }];
  const [data] = toComponents({ data: { template } });
  getTileActions(data!, page).openTile(data!.media![0]!);
  return navigate.mock.lastCall ?? jest.mocked(openContentLink).mock.lastCall;
}

// New bookings are for the son.
beforeEach(() => replaceStore({ userReducer: { loggedInUser: { bookingForUser: { id: 'son' } } } }));

const clinicPackage = { isCategory: true, categoryName: 'Heart', referrerPage: 'home page' };

it.each<[string | undefined, object, unknown[]]>([
  [
    'doctor_specialities',
    { linkMobile: 'specialities/skin-care' },
    ['DoctorListing', expect.objectContaining({ title: 'Skin Care' })],
  ],
  ['doctor_specialities', { categoryName: 'Skin' }, []],
  [
    'popular_categories',
    { linkMobile: '12', categoryName: 'Vitamins' },
    ['EpharmacySearchResult', { item: { categoryId: '12', name: 'Vitamins' }, referrerPage: 'Home page' }],
  ],
  ['pharmacy_featured_categories', { linkMobile: 'online-pharmacy/c/12' }, ['online-pharmacy/c/12']],
  [
    'homecare_service_categories',
    { categoryName: 'Nurse' },
    ['ServiceAndPackageList', { categoryId: 'Nurse', title: 'Nurse', headerTitle: 'Nurse', type: '' }],
  ],
  [
    'clinic_packages',
    { categoryName: 'Heart', linkMobile: 'heart' },
    ['PackageList', { ...clinicPackage, categoryParam: 'heart' }],
  ],
  ['clinic_packages', { linkMobile: 'https://pellio.example/heart' }, ['https://pellio.example/heart']],
  [
    undefined,
    { linkMobile: 'doctor-consultation/d/1001' },
    ['DoctorBookAppointment', expect.objectContaining({ id: '1001', profileId: 'son' })],
  ],
])('a tile from the source %s with %j opens its screen or link', (source, tile, target) =>
  expect(pressTile(source, tile) ?? []).toEqual(target),
);
