/*
 * Renders small stacks from `createStack`, and one bare `lazyComponent`, to check how lazily
 * loaded components recover from a failed load, wait for their texts and react to repeated pushes.
 * The two failure tests take their files from a queue of promises, the first of which rejects. The
 * push test reads its result through `navigationRef`, so its container has to be given that ref.
 */
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { updateLocaleCheck, setUpLanguages } from '@/base/texts/language';
import { useText, type TextKey } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { createStack, type ScreenEntry } from './createStack';
import { ScreenStates, hiddenWhileLoading, lazyComponent } from './lazyComponent';
import { navigationRef } from './ref';

test('a screen whose file could not be loaded is loaded again when the user presses “Try again”', async () => {
  // Each load takes the next promise from the queue. `loadOnce` forgets a rejected load, so the
  // retry calls the loader again and gets the second one.
  const files = [Promise.reject(new Error('No network')), Promise.resolve(() => <Text>Here it is</Text>)];
  const Screens = createStack([{ name: 'MySettings', screen: () => files.shift()! }]);
  const states = {
    Loading: () => null,
    NotLoaded: ({ onRetry }: { onRetry: () => void }) => <Text onPress={onRetry}>Try again</Text>,
  };
  await render(
    <ScreenStates value={states}>
      <NavigationContainer>
        <Screens />
      </NavigationContainer>
    </ScreenStates>,
  );
  await userEvent.press(await screen.findByText('Try again'));
  expect(await screen.findByText('Here it is')).toBeOnTheScreen();
});

test('a component whose file could not be loaded appears as soon as the network is back', async () => {
  const files = [Promise.reject(new Error('No network')), Promise.resolve(() => <Text>Here it is</Text>)];
  const Piece = lazyComponent(() => files.shift()!, hiddenWhileLoading);
  const isConnected = jest.spyOn(connectivity, 'isConnected').mockReturnValue(false);
  const listeners: (() => void)[] = [];
  // The listener is called at once, while `isConnected` still returns false: `RetryWhenOnline`
  // only retries if it has seen the phone offline before.
  jest.spyOn(connectivity, 'watch').mockImplementation(listener => {
    listeners.push(listener);
    listener();
    return () => {};
  });
  await render(<Piece />);
  isConnected.mockReturnValue(true);
  await act(async () => listeners.forEach(listener => listener()));
  expect(await screen.findByText('Here it is')).toBeOnTheScreen();
  jest.restoreAllMocks();
});

test('a screen is only rendered together with its texts, also after a change of language', async () => {
  const createTexts = (en: string, ar: string) => ({
    en: async () => ({ default: { 'Visit.title': en } }),
    ar: async () => ({ default: { 'Visit.title': ar } }),
  });
  setUpLanguages({
    texts: { en: async () => ({ default: {} }), ar: async () => ({ default: {} }) },
    preloadData: async () => {},
  });
  await updateLocaleCheck('en', false);
  // Collects the title of each render, including those that are replaced before a query could see
  // them.
  const renderedTitles: string[] = [];
  function Visit() {
    const title = useText()('Visit.title' as TextKey);
    renderedTitles.push(title);
    return <Text>{title}</Text>;
  }
  const Screens = createStack([
    { name: 'MySettings', screen: async () => Visit, texts: [createTexts('Your visit', 'زيارتك')] },
  ]);
  await render(
    <NavigationContainer>
      <Screens />
    </NavigationContainer>,
  );
  expect(await screen.findByText('Your visit')).toBeOnTheScreen();
  await act(() => updateLocaleCheck('ar', false));
  expect(screen.getByText('زيارتك')).toBeOnTheScreen();
  // The set drops repeated renders. Any other title, even from a single render, would be a third
  // value and fail the test.
  expect(new Set(renderedTitles)).toEqual(new Set(['Your visit', 'زيارتك']));
});

test('two quick taps open a screen only once', async () => {
  const Page = ({ route }: { route: { params?: { title?: string } } }) => <Text>{route.params?.title}</Text>;
  const Screens = createStack([
    { name: 'DoctorListing', component: Page, initialParams: { title: 'Doctors' } },
  ] as ScreenEntry[]);
  await render(
    <NavigationContainer ref={navigationRef}>
      <Screens />
    </NavigationContainer>,
  );
  // The parameters and `tags` are new objects for each push, so a repeated push can only be
  // recognised by content, not by identity.
  const open = (title: string) =>
    act(() => navigationRef.dispatch(StackActions.push('DoctorListing', { title, tags: [title] })));
  for (const title of ['Cardiology', 'Cardiology', 'Dermatology', 'Cardiology']) await open(title);
  const opened = navigationRef
    .getRootState()!
    .routes.map(({ params }) => (params as { title: string }).title);
  // The second of the four pushes repeats the screen on top and is dropped. The last one stays,
  // since Dermatology lies between the two.
  expect(opened).toEqual(['Doctors', 'Cardiology', 'Dermatology', 'Cardiology']);
});
