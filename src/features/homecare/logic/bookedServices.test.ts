import type { Patient } from 'fhir/r4';
import { toRequestCoordinates } from '@/features/places/shared/latLong';
import { buildBlockRequest } from './blockRequest';
import { isHomecarePaid, joinServiceDetails, serviceIds } from './bookedServices';

const visits = [
  { consignmentId: 'A', bookedservices: [{ typeId: '7', packageId: 'P1' }, { typeId: '8' }] },
  { consignmentId: 'B', bookedservices: [{ typeId: '7', packageId: 'P1' }] },
];

it('the catalogue is asked for each service and package once, and its answer is found whether ids are numbers or not', () => {
  expect(serviceIds(visits)).toBe('7,8,P1');
  const details = [
    { hisid: 7, name: 'Blood test' },
    { hisid: 'P1', name: 'Yearly check' },
  ];
  const [first, second] = joinServiceDetails(visits, details)[0]!.bookedservices;
  expect([first!.itemDetails?.name, first!.packageData?.name]).toEqual(['Blood test', 'Yearly check']);
  // The second service isn't in the catalogue, and belongs to no package.
  expect([second!.itemDetails, second!.packageData]).toEqual([undefined, undefined]);
});

it.each([
  ['PAID', true],
  ['COMPLETE', true],
  ['PENDING', false],
  [undefined, false],
])('whether a booking whose payment is %s counts as paid', (paymentStatus, isPaid) =>
  expect(isHomecarePaid({ paymentStatus })).toBe(isPaid),
);

it.each([
  ['25.2,55.3', 0, { latitude: 25.2, longitude: 55.3 }],
  ['', 0, { latitude: 0, longitude: 0 }],
  ['here', '', { latitude: '', longitude: '' }],
] as const)('the coordinates "%s" are sent as such, or as %j', (latLong, unknown, sent) =>
  expect(toRequestCoordinates(latLong, unknown)).toEqual(sent),
);

describe('the request that holds times', () => {
  const daughter: Patient = {
    resourceType: 'Patient',
    id: '3',
    name: [{ text: 'Latifa' }],
    telecom: [{ system: 'phone', value: '+971-501000007' }],
  };
  const home = {
    latLong: '25.2,55.3',
    cityName: 'Dubai',
    flatNumber: '2301',
    formattedAddress: 'Downtown',
    landmark: 'beside the mosque',
  };
  const items = [{ entryNo: 1, productId: 'HC1', price: { base: 150, sale: 120 } }];
  const request = (patient = daughter, address?: object) => buildBlockRequest(patient, address, items, []);

  it('contains the patient and the address', () => {
    expect(request(daughter, home)).toMatchObject({
      customerInfo: {
        customerId: '3',
        name: 'Latifa',
        phone: '+971-501000007',
        email: '',
        address: '2301, Downtown, beside the mosque',
        latitude: '25.2',
        longitude: '55.3',
      },
      price: [{ typeId: 'HC1', price: 150 }],
    });
    expect(request().customerInfo).toMatchObject({ address: '', latitude: 0, longitude: 0 });
  });
});
