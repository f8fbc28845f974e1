import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';
import { HomeImages } from '@/base/pictures/homeImages';
import { Screen } from '@/components/screen/Screen';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { createTabBar } from './TabBar';

const TabScreen = () => <Screen automation="in tab" />;
const RootScreen = () => <Screen automation="over all" />;

test('screens in tabs leave no space at the bottom, others do, and a screen reader reads the title of a tab', async () => {
  await startApplication();
  await renderScreens([
    {
      name: 'TabBar',
      component: createTabBar([
        {
          name: 'Home',
          title: 'Home.tab',
          icon: HomeImages.TAB,
          screens: [{ name: 'Cart', component: TabScreen }],
        },
      ]),
    },
    { name: 'MySettings', component: RootScreen },
  ]);
  const edges = (name: string) => screen.getByTestId(name).props.edges;
  expect(screen.getByRole('button', { name: 'Home' })).toBeOnTheScreen();
  expect(edges('in tab')).toMatchObject({ top: 'additive', bottom: 'off' });
  await act(() => navigationRef.dispatch(StackActions.push('MySettings')));
  expect(edges('over all')).toMatchObject({ top: 'additive', bottom: 'additive' });
});
