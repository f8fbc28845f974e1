import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { drawScreens } from '../../../testing/screens';
import type { ScreenEntry } from './createStack';
import { navigationRef } from './ref';
import { useOnReturn } from './useOnReturn';

const act = jest.fn();
function Read() {
  useOnReturn(act);
  return null;
}
const Empty = () => null;

test('what opens is as new as can be, what waited behind another page isn’t', async () => {
  await startApplication();
  await drawScreens([
    { name: 'TabBar', component: Read },
    { name: 'LoginSSO', component: Empty },
  ] as ScreenEntry[]);
  await advanceClock(100);
  expect(act).not.toHaveBeenCalled();
  navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, { name: 'LoginSSO' }] });
  await advanceClock(100);
  expect(act).not.toHaveBeenCalled();
  navigationRef.goBack();
  await advanceClock(100);
  expect(act).toHaveBeenCalledTimes(1);
});
