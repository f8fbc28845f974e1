import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { MessageInFront } from './messageInFront';
import { Overlay } from './Overlay';
import { useWindowInFront } from './turns';

// An iPhone, which takes its time to put a window away.
jest.mock('@/platform/windows', () => ({ LEAVING_MS: 700 }));
jest.mock('react-native/Libraries/Modal/Modal', () =>
  jest.requireActual('react-native/Libraries/Modal/Modal'),
);

const Window = ({ name, ...given }: { name: string } & Partial<Parameters<typeof Overlay>[0]>) => (
  <Overlay {...given} name={name} testID={name}>
    {given.children}
  </Overlay>
);

const windows = () => screen.queryAllByTestId(/./, { includeHiddenElements: true });
/** The names of those that the phone is to show. */
const seen = () => windows().flatMap(({ props }) => (props.visible ? [props.testID] : []));
const isGone = (name: string) =>
  fireEvent(
    windows().find(({ props }) => props.testID === name)!,
    'dismiss',
  );
const pass = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));

afterEach(() => void jest.advanceTimersByTime(700));

it('shows the windows of a screen one after the other, each when the one before has gone', async () => {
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
  expect(seen()).toEqual(['introduction']);
  await rerender(home('question', 'offer'));
  await pass(600);
  expect(seen()).toEqual([]);
  await pass(100);
  expect(seen()).toEqual(['question']);
  // One that comes back while it leaves stands behind those that wait.
  await rerender(home('offer'));
  await rerender(home('offer', 'question'));
  await pass(700);
  expect(seen()).toEqual(['offer']);
  // The phone says when it has put a window away, which can be sooner.
  await rerender(home('question'));
  await isGone('offer');
  expect(seen()).toEqual(['question']);
  // Whoever no longer waits isn't waited for, and a screen that is left frees the place.
  await rerender(home('offer'));
  await rerender(<Window name="next" />);
  await pass(700);
  expect(seen()).toEqual(['next']);
});

it('lets a window open over the one that it stands in, and puts the upper one away first', async () => {
  const sheet = (isOpen: boolean, isAsked: boolean) => (
    <>
      <Window name="sheet" visible={isOpen}>
        <Window name="choice" visible={isAsked} />
      </Window>
      <Window name="dialog" />
    </>
  );
  const { rerender } = await render(sheet(true, true));
  expect(seen()).toEqual(['sheet', 'choice']);
  await rerender(sheet(false, true));
  expect(seen()).toEqual(['sheet']);
  await pass(700);
  expect(seen()).toEqual([]);
  await pass(700);
  expect(seen()).toEqual(['dialog']);
});

it('lets nobody wait for a window of a screen that lies behind another', async () => {
  let isFocused = false;
  const listeners = new Set<() => void>();
  const addListener = (_: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  const behind = { addListener, isFocused: () => isFocused } as never;
  await render(
    <>
      <NavigationContext value={behind}>
        <Window name="behind" />
      </NavigationContext>
      <Window name="dialog" />
    </>,
  );
  expect(seen()).toEqual(['dialog']);
  isFocused = true;
  await act(async () => listeners.forEach(tell => tell()));
  expect(seen()).toEqual(['dialog']);
});

it('tells what there is to tell in the window that lies in front, and nowhere else', async () => {
  const Screen = () => !useWindowInFront() && <Text>Saved</Text>;
  const home = (isOpen: boolean, isAsked: boolean) => (
    <MessageInFront value={<Text>Saved</Text>}>
      <Screen />
      <Window name="sheet" visible={isOpen}>
        <Window name="choice" visible={isAsked} />
      </Window>
    </MessageInFront>
  );
  /** The window that each message stands in. */
  const places = () =>
    screen.getAllByText('Saved', { includeHiddenElements: true }).map(message => {
      let around = message.parent;
      while (around && around.props.visible === undefined) around = around.parent;
      return around?.props.testID ?? 'screen';
    });
  const { rerender } = await render(home(false, false));
  expect(places()).toEqual(['screen']);
  await rerender(home(true, false));
  expect(places()).toEqual(['sheet']);
  await rerender(home(true, true));
  expect(places()).toEqual(['choice']);
  // Nobody waits for it until the phone has put a window away.
  await rerender(home(true, false));
  expect(places()).toEqual(['sheet']);
  await pass(700);
  await rerender(home(false, false));
  expect(places()).toEqual(['screen']);
});
