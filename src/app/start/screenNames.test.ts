/*
 * Passes the declared names of the root and tab routes through the filter for analytics arguments
 * and expects them back unchanged. A name that the filter drops or alters makes the test fail.
 */
import { createStack } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { getAllowedArguments } from '@/platform/analytics/mayLeave';
import { screens } from './routes';
import { tabs } from './tabs';

test('the report of each screen view contains the names that its route declares', () => {
  createStack(screens);
  // Turning the names into JSON and back removes undefined ones.
  const views = [...screens, ...tabs.flatMap(tab => tab.screens)].map(({ initialParams }) => {
    const { screen_name, page_type, pellio_category } = (initialParams ?? {}) as ScreenViewParams;
    return JSON.parse(JSON.stringify({ screen_name, page_type, pellio_category }));
  });
  const reportedViews = views.map(
    view => getAllowedArguments('appAnalytics', 'logEvent', ['screen_view', view])![1],
  );
  expect(reportedViews).toEqual(views);
});
