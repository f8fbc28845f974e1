import { openSession, startApplication } from '../../../../../testing/application';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { ownPackages } from './ownPackages';

const KHALID = '9715010000070';

test('a package that isn’t paid yet is gone on with, unless somebody is to come to another address', async () => {
  const { gateway } = await startApplication();
  await openSession('501000007');
  gateway.state.packageBookings = {};
  const [home, office] = gateway.state.addresses[KHALID]!.map(({ id }) => String(id));
  const bookAt = async (patientAddressId?: string) => {
    const order = { packageId: 'HP12', facilityId: 'DHA-101', patientId: KHALID, patientAddressId };
    const way = { method: PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key };
    return (await ownPackages.place({ order, way })).bookingId;
  };
  const first = await bookAt(home);
  expect(await bookAt(home)).toBe(first);
  const other = await bookAt(office);
  expect(other).not.toBe(first);
  expect(gateway.state.packageBookings[other]).toMatchObject({ addressId: office });
});
