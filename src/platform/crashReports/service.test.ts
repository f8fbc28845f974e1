import * as Sentry from '@sentry/react-native';
import { settleWithClock } from '../../../testing/clock';
import { settings } from '../settings';
import { service } from './service';

jest.unmock('@sentry/react-native');

test('a report names the failed request, but contains no phone number, e-mail address or health data', async () => {
  const reports: string[] = [];
  globalThis.fetch = async (_, init) => {
    reports.push(String(init?.body));
    return new Response();
  };
  jest.spyOn(Math, 'random').mockReturnValue(0);
  settings.crashReportsAddress = 'https://key@reports.example/1';
  service.start('1.0.0+1');
  const address = 'https://server.example';
  const url = `${address}/ae/api/patient-service/Patient/p-mona-1?mobile=%2B971-501234567`;
  Sentry.addBreadcrumb({ category: 'xhr', data: { url } });
  Sentry.addBreadcrumb({ category: 'navigation', data: { from: '/?mobile=501234567', to: '/search' } });
  Sentry.addBreadcrumb({ category: 'console', message: 'Mona has diabetes' });
  Sentry.addBreadcrumb({ category: 'ui.click', message: 'div[aria-label="mona"]' });
  Sentry.addBreadcrumb({ category: 'touch', message: 'Touch event within element: Mona' });
  // On phones, the native library adds its own breadcrumbs to the report, after the first filter.
  const nativeBreadcrumbs = [
    { category: 'http', data: { url } },
    { category: 'xhr', data: { url, method: 'PATCH' } },
  ];
  Sentry.addEventProcessor(event => ({
    ...event,
    breadcrumbs: [...(event.breadcrumbs ?? []), ...nativeBreadcrumbs],
  }));
  Sentry.captureEvent({ message: 'odd', request: { url, headers: { Referer: url } } });
  Sentry.startSpan({ name: 'start', attributes: { url } }, () =>
    Sentry.startInactiveSpan({ name: `GET ${url}`, attributes: { url } }).end(),
  );
  service.message(`The session has ended, URL: ${url}, traceID: 7`);
  service.error(new Error(`No answer from ${url}`));
  const data = { message: 'Mona has diabetes' };
  service.error({ errorCode: 409, data, reqURL: `${address}/checkEmail?email=mona%40example.com` });
  await settleWithClock(Sentry.close());

  // If the app itself crashes, no filter runs. Only these options keep records and typed texts out of the report.
  const nativeOptions = { enableNetworkBreadcrumbs: false, enableAutoBreadcrumbTracking: false };
  expect(Sentry.getClient()!.getOptions()).toMatchObject(nativeOptions);

  const sentText = reports.join();
  expect(
    [
      'GET https://server.example/ae/api/patient-service"',
      '/checkEmail',
      '/search',
      '409',
      'traceID: 7',
      'PATCH',
    ].filter(text => !sentText.includes(text)),
  ).toEqual([]);
  expect(['501234567', 'diabetes', 'mona'].filter(text => sentText.includes(text))).toEqual([]);
});
