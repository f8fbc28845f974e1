import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Overlay } from './Overlay';
import { ToastContext } from './toastContext';
import { useIsWindowOpen } from './windowQueue';

// An iPhone, which needs some time to close a window.
jest.mock('@/platform/windows', () => ({ LEAVING_MS: 700 }));
jest.mock('react-native/Libraries/Modal/Modal', () =>
  jest.requireActual('react-native/Libraries/Modal/Modal'),
);

const Window = ({ name, ...rest }: { name: string } & Partial<Parameters<typeof Overlay>[0]>) => (
  <Overlay {...rest} name={name} testID={name}>
    {rest.children}
  </Overlay>
);

const windows = () => screen.queryAllByTestId(/./, { includeHiddenElements: true });
/** The names of the windows that are visible. */
const visibleWindows = () => windows().flatMap(({ props }) => (props.visible ? [props.testID] : []));
const dismiss = (name: string) =>
  fireEvent(
    windows().find(({ props }) => props.testID === name)!,
    'dismiss',
  );
const advance = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));

afterEach(() => void jest.advanceTimersByTime(700));

it('shows the windows of a screen one after the other, each after the previous one has closed', async () => {
  const home = (...open: string[]) => (
    <>
      {['introduction', 'offer', 'question'].map(name => (
        <Window key={name} name={name} visible={open.includes(name)} />
      ))}
    </>
  );
  const { rerender } = await render(home('introduction'));
  await rerender(home('introduction', 'question'));
  await rerender(home('introduction', 'question', 'offer'));
  expect(visibleWindows()).toEqual(['introduction']);
  await rerender(home('question', 'offer'));
  await advance(600);
  expect(visibleWindows()).toEqual([]);
  await advance(100);
  expect(visibleWindows()).toEqual(['question']);
  // A window that reopens while it is closing goes to the end of the queue.
  await rerender(home('offer'));
  await rerender(home('offer', 'question'));
  await advance(700);
  expect(visibleWindows()).toEqual(['offer']);
  // The phone reports when it has closed a window, which can be sooner.
  await rerender(home('question'));
  await dismiss('offer');
  expect(visibleWindows()).toEqual(['question']);
  // Windows that no longer wait are skipped, and a screen that unmounts leaves the queue.
  await rerender(home('offer'));
  await rerender(<Window name="next" />);
  await advance(700);
  expect(visibleWindows()).toEqual(['next']);
});

it('a window inside another one opens above it, and closes first', async () => {
  const sheet = (isOpen: boolean, isChoiceOpen: boolean) => (
    <>
      <Window name="sheet" visible={isOpen}>
        <Window name="choice" visible={isChoiceOpen} />
      </Window>
      <Window name="dialog" />
    </>
  );
  const { rerender } = await render(sheet(true, true));
  expect(visibleWindows()).toEqual(['sheet', 'choice']);
  await rerender(sheet(false, true));
  expect(visibleWindows()).toEqual(['sheet']);
  await advance(700);
  expect(visibleWindows()).toEqual([]);
  await advance(700);
  expect(visibleWindows()).toEqual(['dialog']);
});

it('a window of a screen in the background delays no other window', async () => {
  let isFocused = false;
  const listeners = new Set<() => void>();
  const addListener = (_: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  const backgroundNavigation = { addListener, isFocused: () => isFocused } as never;
  await render(
    <>
      <NavigationContext value={backgroundNavigation}>
        <Window name="behind" />
      </NavigationContext>
      <Window name="dialog" />
    </>,
  );
  expect(visibleWindows()).toEqual(['dialog']);
  isFocused = true;
  await act(async () => listeners.forEach(listener => listener()));
  expect(visibleWindows()).toEqual(['dialog']);
});

it('shows a toast only in the topmost window', async () => {
  const Screen = () => !useIsWindowOpen() && <Text>Saved</Text>;
  const home = (isOpen: boolean, isChoiceOpen: boolean) => (
    <ToastContext value={<Text>Saved</Text>}>
      <Screen />
      <Window name="sheet" visible={isOpen}>
        <Window name="choice" visible={isChoiceOpen} />
      </Window>
    </ToastContext>
  );
  /** The name of the window that contains each toast. */
  const toastWindows = () =>
    screen.getAllByText('Saved', { includeHiddenElements: true }).map(message => {
      let ancestor = message.parent;
      while (ancestor && ancestor.props.visible === undefined) ancestor = ancestor.parent;
      return ancestor?.props.testID ?? 'screen';
    });
  const { rerender } = await render(home(false, false));
  expect(toastWindows()).toEqual(['screen']);
  await rerender(home(true, false));
  expect(toastWindows()).toEqual(['sheet']);
  await rerender(home(true, true));
  expect(toastWindows()).toEqual(['choice']);
  // The toast doesn't wait until the phone has closed the window.
  await rerender(home(true, false));
  expect(toastWindows()).toEqual(['sheet']);
  await advance(700);
  await rerender(home(false, false));
  expect(toastWindows()).toEqual(['screen']);
});
