/*
 * Tests the carousel with a simulated clock, scroll view and navigation. Scroll positions go
 * straight to the `onScroll` handler, and `scrollTo` is mocked to do the same, so automatic and
 * manual scrolling reach the carousel in one way. `onShow` collects the index of each slide
 * reported, and the tests compare this list after letting time pass. A test must therefore call
 * `open` before it scrolls or waits.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { AccessibilityInfo, ScrollView, Text } from 'react-native';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { advanceClock } from '../../../testing/clock';
import { Carousel } from './Carousel';

const onShow = jest.fn();
/**
 * Each call has one argument, the index, so flattening the calls gives the slides in the order in
 * which they were reported.
 */
const shownSlides = () => onShow.mock.calls.flat();

/** In tests, slides are as wide as the window. */
const WIDTH = 750;
/**
 * Climbs from the text of the first slide to the native scroll view around it, so that slide must
 * be rendered at this moment.
 */
function getScrollView() {
  let view = screen.getByText('First');
  while (view.type !== 'RCTScrollView') view = view.parent!;
  return view;
}
const scroll = (x: number) =>
  act(async () => getScrollView().props.onScroll({ nativeEvent: { contentOffset: { x } } }));

/** Advances the clock in small steps, so that React can render in between. */
async function wait(seconds: number) {
  // Two steps of 500 ms make a second: `wait(8.5)` takes 17 steps.
  for (let step = 0; step < seconds * 2; step++) await advanceClock(500);
}

let isFocused = true;
/**
 * Each subscription is stored as its own array, so removing one leaves others with the same
 * function in place.
 */
const listeners = new Set<[event: string, listener: () => void]>();
const navigation = {
  isFocused: () => isFocused,
  addListener(...entry: [event: string, listener: () => void]) {
    listeners.add(entry);
    return () => void listeners.delete(entry);
  },
};
const setScreenFocus = (event: 'focus' | 'blur') =>
  act(async () => {
    // Set before the listeners run, so that one which asks `isFocused()` gets the new state.
    isFocused = event === 'focus';
    for (const [name, listener] of listeners) if (name === event) listener();
  });

async function open() {
  await render(
    <NavigationContext value={navigation as never}>
      <Carousel
        items={['First', 'Second', 'Third']}
        renderSlide={title => <Text>{title}</Text>}
        autoplayMs={8000}
        onShow={onShow}
      />
    </NavigationContext>,
  );
  // Gives the first slide time to be reported, so the tests start with a 0 in the list.
  await wait(1);
}

beforeEach(() => {
  onShow.mockClear();
  isFocused = true;
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValue(false);
  // Scrolling ends immediately.
  const arrive = (contentOffset: object) =>
    getScrollView().props.onScroll({ nativeEvent: { contentOffset } });
  // The target passed to `scrollTo` becomes the reported position at once, so no animation has to
  // be waited for.
  jest.mocked(ScrollView.prototype.scrollTo).mockImplementation(arrive as never);
});

it('shows one slide after the other, then the first one again', async () => {
  await open();
  // Three waits of 8.5 seconds each contain one interval of 8 seconds: slides 1 and 2 follow, then
  // the count of three wraps round to 0.
  for (let slide = 0; slide < 3; slide++) await wait(8.5);
  expect(shownSlides()).toEqual([0, 1, 2, 0]);
});

it('restarts the timer after the user has scrolled, and doesn’t report slides that were only passed', async () => {
  await open();
  // Seven seconds have passed by now, so the first interval is still running when the user
  // scrolls.
  await wait(6);
  await scroll(WIDTH);
  // Slide 1 is visible for just 100 ms, too short to be reported.
  await advanceClock(100);
  await scroll(2 * WIDTH);
  // Less than 8 seconds after the last scroll, so slide 2 is still there. An old timer would have
  // fired by now. One more second makes 8.5 and brings back slide 0.
  await wait(7.5);
  expect(shownSlides()).toEqual([0, 2]);
  await wait(1);
  expect(shownSlides()).toEqual([0, 2, 0]);
});

// Each row has a description, an action that stops the slides and one that lets them go on.
it.each<[string, () => unknown, () => unknown]>([
  [
    'while a finger touches it',
    () => fireEvent(getScrollView(), 'touchStart'),
    () => fireEvent(getScrollView(), 'touchEnd'),
  ],
  [
    'while the user swipes',
    () => fireEvent(getScrollView(), 'scrollBeginDrag'),
    () => fireEvent(getScrollView(), 'scrollEndDrag'),
  ],
  [
    'after a press on the pause button',
    () => userEvent.press(screen.getByRole('button', { name: 'Pause slides' })),
    () => userEvent.press(screen.getByRole('button', { name: 'Play slides' })),
  ],
])('a carousel stands still %s', async (_, pause, resume) => {
  await open();
  await pause();
  // Long enough for seven intervals, so a timer that was still running would show up in the list.
  await wait(60);
  expect(shownSlides()).toEqual([0]);
  await resume();
  await wait(8.5);
  expect(shownSlides()).toEqual([0, 1]);
});

it('stops when the user leaves the screen, and reports the visible slide again when the user returns', async () => {
  await open();
  await setScreenFocus('blur');
  await wait(60);
  expect(shownSlides()).toEqual([0]);
  await setScreenFocus('focus');
  await wait(1);
  // The second 0 is the report on return: the slide is the same, as no time counted while the
  // screen was left.
  expect(shownSlides()).toEqual([0, 0]);
});

it('never changes the slide by itself while a screen reader is on', async () => {
  // Overrides the default from `beforeEach`, and has to come before the carousel is rendered.
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValue(true);
  await open();
  await wait(60);
  expect(shownSlides()).toEqual([0]);
  expect(screen.queryByRole('button', { name: 'Pause slides' })).toBeNull();
});

it('begins at the right in Arabic, although phones count the position from the left', async () => {
  startLanguages();
  await updateLocaleCheck('ar', false);
  await open();
  // Three slides of 750 put the right end at 1500, which is where slide 0 lies in Arabic. Slide 1
  // is then at 750, the target expected below, and slide 2 at 0.
  await scroll(2 * WIDTH);
  await wait(1);
  expect(shownSlides()).toEqual([0]);
  await wait(8.5);
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith(expect.objectContaining({ x: WIDTH }));
  expect(shownSlides()).toEqual([0, 1]);
});
