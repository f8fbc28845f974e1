/*
 * Checks what `analyticsGlobalError` passes on: how it shortens and strips texts, and when it
 * stays silent. The tests read the events that the analytics service has recorded, with the flag
 * and the store replaced.
 */
import * as flags from '@/base/helpers/flags';
import { forgetRecordedEvents, recordedEvents } from '@/platform/analytics/createAnalyticsService';
import { replaceStore } from '../../../testing/replaceStore';
import { analyticsGlobalError, type GlobalError } from './globalError';

/**
 * The mock reads this variable when it is called, so a test can still change it after the setup.
 */
let flag: unknown;

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(flags, 'flagValue').mockImplementation(() => flag);
  replaceStore({ userReducer: {}, epharmacy: {} });
  flag = { enableErrorLogging: true };
  // Without this, events from an earlier test would be counted in the next one.
  forgetRecordedEvents();
});

afterEach(() => jest.restoreAllMocks());

const reported = () => recordedEvents('appAnalytics').map(({ args }) => args[1] as GlobalError);

it('shortens long errors, and removes phone numbers, e-mail addresses and queries', () => {
  // 624 characters long, so the cut to 490 falls inside the path, and the query is gone as well.
  const address = `https://api.example.com/${'a'.repeat(600)}`;
  analyticsGlobalError({ error: 'x'.repeat(600), err_path: `${address}?mobile=%2B971-501234567` });
  analyticsGlobalError({
    error: 'This ID belongs to +971 50 123 4567',
    err_path: 'https://api.example.com/users?email=noor@example.com',
  });
  expect(reported().map(({ error, err_path }) => [error, err_path])).toEqual([
    ['x'.repeat(490), address.slice(0, 490)],
    ['This ID belongs to …', 'https://api.example.com/users'],
  ]);
});

it.each<[string, GlobalError, unknown]>([
  ['a failure of the network', { error: 'Offline', err_type: 'network' }, { enableErrorLogging: true }],
  ['a failure without a text', { err_type: 'api' }, { enableErrorLogging: true }],
  ['anything while the flag is off', { error: 'Broken' }, { enableErrorLogging: false }],
  ['anything without the flag', { error: 'Broken' }, undefined],
])('does not report %s', (_, record, value) => {
  // Replaces the value from the setup, so it has to come before the report.
  flag = value;
  analyticsGlobalError(record);
  expect(reported()).toEqual([]);
});
