import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { AccessibilityInfo, ScrollView, Text } from 'react-native';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { advanceClock } from '../../../testing/clock';
import { Carousel } from './Carousel';

const onShow = jest.fn();
const shown = () => onShow.mock.calls.flat();

/** Slides are as wide as the window of a test. */
const WIDTH = 750;
function scroller() {
  let view = screen.getByText('First');
  while (view.type !== 'RCTScrollView') view = view.parent!;
  return view;
}
const scroll = (x: number) =>
  act(async () => scroller().props.onScroll({ nativeEvent: { contentOffset: { x } } }));

/** In steps, between which React draws. */
async function wait(seconds: number) {
  for (let step = 0; step < seconds * 2; step++) await advanceClock(500);
}

let isFocused = true;
const listeners = new Set<[event: string, listener: () => void]>();
const navigation = {
  isFocused: () => isFocused,
  addListener(...entry: [event: string, listener: () => void]) {
    listeners.add(entry);
    return () => void listeners.delete(entry);
  },
};
const turnScreen = (event: 'focus' | 'blur') =>
  act(async () => {
    isFocused = event === 'focus';
    for (const [name, listener] of listeners) if (name === event) listener();
  });

async function open() {
  await render(
    <NavigationContext value={navigation as never}>
      <Carousel
        items={['First', 'Second', 'Third']}
        renderSlide={title => <Text>{title}</Text>}
        advanceMs={8000}
        onShow={onShow}
      />
    </NavigationContext>,
  );
  await wait(1);
}

beforeEach(() => {
  onShow.mockClear();
  isFocused = true;
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValue(false);
  // A phone that arrives at once.
  const arrive = (contentOffset: object) => scroller().props.onScroll({ nativeEvent: { contentOffset } });
  jest.mocked(ScrollView.prototype.scrollTo).mockImplementation(arrive as never);
});

it('shows one slide after the other, and the first again after the last', async () => {
  await open();
  for (let slide = 0; slide < 3; slide++) await wait(8.5);
  expect(shown()).toEqual([0, 1, 2, 0]);
});

it('begins a slide’s time anew when it was turned by hand, and tells nothing of those passed by', async () => {
  await open();
  await wait(6);
  await scroll(WIDTH);
  await advanceClock(100);
  await scroll(2 * WIDTH);
  await wait(7.5);
  expect(shown()).toEqual([0, 2]);
  await wait(1);
  expect(shown()).toEqual([0, 2, 0]);
});

it.each<[string, () => unknown, () => unknown]>([
  ['under a finger', () => fireEvent(scroller(), 'touchStart'), () => fireEvent(scroller(), 'touchEnd')],
  [
    'while it is swiped',
    () => fireEvent(scroller(), 'scrollBeginDrag'),
    () => fireEvent(scroller(), 'scrollEndDrag'),
  ],
  [
    'when it is told to',
    () => userEvent.press(screen.getByRole('button', { name: 'Pause slides' })),
    () => userEvent.press(screen.getByRole('button', { name: 'Play slides' })),
  ],
])('holds still %s', async (_, hold, release) => {
  await open();
  await hold();
  await wait(60);
  expect(shown()).toEqual([0]);
  await release();
  await wait(8.5);
  expect(shown()).toEqual([0, 1]);
});

it('stops with its screen, and tells again what shows when one returns', async () => {
  await open();
  await turnScreen('blur');
  await wait(60);
  expect(shown()).toEqual([0]);
  await turnScreen('focus');
  await wait(1);
  expect(shown()).toEqual([0, 0]);
});

it('never moves by itself under a screen reader', async () => {
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValue(true);
  await open();
  await wait(60);
  expect(shown()).toEqual([0]);
  expect(screen.queryByRole('button', { name: 'Pause slides' })).toBeNull();
});

it('begins at the right in Arabic, where a phone counts from the left', async () => {
  startLanguages();
  await updateLocaleCheck('ar', false);
  await open();
  await scroll(2 * WIDTH);
  await wait(1);
  expect(shown()).toEqual([0]);
  await wait(8.5);
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith(expect.objectContaining({ x: WIDTH }));
  expect(shown()).toEqual([0, 1]);
});
