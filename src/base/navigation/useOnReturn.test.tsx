/*
 * Renders two screens and counts the calls of the hook's callback through opening, a reset and
 * going back.
 */
import { startApplication } from '../../../testing/application';
import { advanceClock } from '../../../testing/clock';
import { renderScreens } from '../../../testing/renderScreens';
import type { ScreenEntry } from './createStack';
import { navigationRef } from './ref';
import { useOnReturn } from './useOnReturn';

const onReturn = jest.fn();
function TestScreen() {
  useOnReturn(onReturn);
  return null;
}
const OtherScreen = () => null;

test('useOnReturn runs when the user returns to a screen, or first comes to one that was rendered behind another', async () => {
  await startApplication();
  await renderScreens([
    { name: 'TabBar', component: TestScreen },
    { name: 'LoginSSO', component: OtherScreen },
  ] as ScreenEntry[]);
  await advanceClock(100);
  expect(onReturn).not.toHaveBeenCalled();
  // These routes have no keys, so both screens are created anew, and this `TabBar` is mounted
  // without having had the focus.
  navigationRef.reset({ index: 1, routes: [{ name: 'TabBar' }, { name: 'LoginSSO' }] });
  await advanceClock(100);
  expect(onReturn).not.toHaveBeenCalled();
  navigationRef.goBack();
  await advanceClock(100);
  // The hook's mount effect has already ended the opening phase, so even the first focus counts as
  // a return.
  expect(onReturn).toHaveBeenCalledTimes(1);
});
