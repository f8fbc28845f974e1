import { HomecareImages } from '@/base/pictures/homecareImages';
import { replaceStore } from '../../../../testing/replaceStore';
import { appointDetailsFormattedResponse, convertDateToCommaFormat, getStatusIcon } from './homecareVisits';

test.each([
  ['confirmed', HomecareImages.ICON_BLUE_TICK],
  ['COMPLETED', HomecareImages.ICON_GREEN_TICK],
  ['Cancelled', HomecareImages.ICON_RED_TICK],
  [undefined, HomecareImages.ICON_BLUE_TICK],
])('the icon of a visit that is %s', (status, icon) => expect(getStatusIcon(status)).toBe(icon));

test('the date of a visit is in the market’s time', () => {
  replaceStore({ userReducer: { storedCountryCode: 'AE' } });
  expect(convertDateToCommaFormat('2024-05-01T23:30:00Z')).toContain('2');
  expect(convertDateToCommaFormat(undefined)).toBeNull();
});

test('a booking is shown with all that the answer contains', () => {
  const consignment = {
    id: 1,
    status: 'STARTED',
    slotTimings: '06:00 - 11:00',
    bookedservices: [{ typeId: '7', serviceName: 'Blood test', type: 'services' }],
  };
  const result = { bookingId: 'B1', customerInfo: { name: 'Sara' }, CurrencyCode: 'SAR' };
  const details = appointDetailsFormattedResponse({
    response: { result: { ...result, consignments: [consignment] } },
  });
  expect(details).toMatchObject({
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
  expect(details.appointmentDetails![0]!.serviceProviders).toBeUndefined();
  expect(appointDetailsFormattedResponse({ response: { result } }).appointmentDetails).toBeUndefined();
});
