import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { HomeImages } from '@/base/pictures/homeImages';
import { Screen } from '@/components/screen/Screen';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { createTabBar } from './TabBar';

const InTab = () => <Screen automation="in tab" />;
const OverAll = () => <Screen automation="over all" />;

test('a screen leaves room for the phone’s own bars, but above the tab bar not for the lower one, and a tab is read as it is called', async () => {
  await startApplication();
  await renderScreens([
    {
      name: 'TabBar',
      component: createTabBar([
        {
          name: 'Home',
          title: 'Home.tab',
          icon: HomeImages.TAB,
          screens: [{ name: 'Cart', component: InTab }],
        },
      ]),
    },
    { name: 'MySettings', component: OverAll },
  ]);
  const edges = (name: string) => screen.getByTestId(name).props.edges;
  expect(screen.getByRole('button', { name: 'Home' })).toBeOnTheScreen();
  expect(edges('in tab')).toMatchObject({ top: 'additive', bottom: 'off' });
  await act(() => navigationRef.dispatch(StackActions.push('MySettings')));
  expect(edges('over all')).toMatchObject({ top: 'additive', bottom: 'additive' });
});
