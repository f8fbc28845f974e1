import { holdState } from '../../../../testing/held';
import { HomecareImages } from '@/base/pictures/homecareImages';
import { appointDetailsFormattedResponse, getStatusIcon, getSubText, isPast } from './homecareVisits';

const { ICON_BLUE_TICK, ICON_GREEN_TICK, ICON_RED_TICK } = HomecareImages;

beforeEach(() => holdState({ userReducer: { storedCountryCode: 'SA' } }));

test.each([
  ['BOOKED', '01 May 2024, Morning', ICON_BLUE_TICK, false],
  ['confirmed', '01 May 2024, Morning', ICON_BLUE_TICK, false],
  ['STARTED', '', ICON_BLUE_TICK, true],
  ['COMPLETED', 'Completed', ICON_GREEN_TICK, true],
  ['completed', 'Completed', ICON_GREEN_TICK, false],
  ['Cancelled', 'Cancelled', ICON_RED_TICK, false],
  [undefined, '', ICON_BLUE_TICK, false],
])('a visit that is %s', (status, subText, icon, past) => {
  expect(getSubText(status, '2024-05-01T23:30:00Z', 'morning')).toBe(subText);
  expect(getStatusIcon(status)).toBe(icon);
  expect(isPast(status)).toBe(past);
});

test('a booking is shown as far as the answer goes', () => {
  const consignment = {
    id: 1,
    status: 'STARTED',
    slotTimings: '06:00 - 11:00',
    bookedservices: [{ typeId: '7', serviceName: 'Blood test', type: 'services' }],
  };
  const result = { bookingId: 'B1', customerInfo: { name: 'Sara' }, CurrencyCode: 'SAR' };
  const shown = appointDetailsFormattedResponse({
    response: { result: { ...result, consignments: [consignment] } },
  });
  expect(shown).toMatchObject({
    profile: { bookingNumber: 'B1', patientName: 'Sara' },
    paymentDetails: { currencyCode: 'SAR' },
    appointmentDetails: [
      {
        isPast: true,
        scheduleTime: '06:00 - 11:00',
        services: [{ id: '7', name: 'Blood test', dataType: 'services' }],
      },
    ],
  });
  expect(shown.appointmentDetails![0]!.serviceProviders).toBeUndefined();
  expect(appointDetailsFormattedResponse({ response: { result } }).appointmentDetails).toBeUndefined();
});
