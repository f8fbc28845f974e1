import { Platform } from 'react-native';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { createAdjustEvent, eventKey } from './attribution';
import { fbAnalyticsConfirmAppointment, fbAnalyticsProfileCompletion } from './socialEvents';

beforeEach(forgetRecordedEvents);

it.each([
  [eventKey.PURCHASE_PHARMACY, { valueToSum: '120.5', currency: 'AED' }, { amount: 120.5, currency: 'AED' }],
  [eventKey.PURCHASE_PHARMACY, { valueToSum: '0', currency: 'AED' }, { amount: 0, currency: 'AED' }],
  [eventKey.PURCHASE_PHARMACY, { valueToSum: '-5', currency: 'AED' }, undefined],
  [eventKey.PURCHASE_PHARMACY, { valueToSum: 'free' }, undefined],
  [eventKey.PURCHASE_PHARMACY, {}, undefined],
  [eventKey.INITIATE_CHECKOUT_PHARMACY, { valueToSum: '120.5', currency: 'AED' }, undefined],
])('the attribution event %s with %j reports the revenue %j', (key, params, revenue) => {
  void createAdjustEvent(key, params);
  expect(recordedEvents('attribution')[0]!.args).toEqual([
    { token: key, callbackParameters: params, partnerParameters: params, revenue },
  ]);
});

it.each([
  ['ios', 'FBSDKAppEventNameConfirmAppointment', 'FBSDKAppEventParameterDoctorName'],
  ['android', 'EVENT_NAME_CONFIRM_APPOINTMENT', 'EVENT_PARAM_DOCTOR_NAME'],
])('the social network gets its own event names on %s', (os, event, doctorName) => {
  const platform = jest.replaceProperty(Platform, 'OS', os as 'ios');
  fbAnalyticsConfirmAppointment({
    speciality: 'Cardiology',
    doctorName: null,
    bookingMode: 'Online',
    currency: 'AED',
    value: '150',
  });
  fbAnalyticsProfileCompletion();
  const [full, bare] = recordedEvents('socialEvents').map(({ args }) => args);
  expect(full).toEqual([event, expect.objectContaining({ [doctorName]: '' }), 150]);
  expect(bare!.slice(1)).toEqual([undefined, 0]);
  platform.restore();
});
