import { render, screen } from '@testing-library/react-native';
import { act } from 'react';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { GestureRoot } from '@/platform/gestures';
import { usePages } from '../logic/usePages';
import { Slides, type Slide } from './Slides';

const slides: Slide[] = [
  { title: 'First', description: 'Less < more' },
  { link: 'Second', caption: '<p>Care <b>at home</b></p><script>steal()</script>', file: 'a.png' },
];
const Pages = () => <Slides slides={slides} pages={usePages(slides.length)} />;
const open = () => render(<Pages />, { wrapper: GestureRoot });

test('slides of older pages have other field names, and scripts in their texts are removed', async () => {
  await open();
  const getTexts = (options: { includeHiddenElements: true }) => ({
    plain: screen.queryByText('Less < more', options),
    title: screen.queryByText('Second', options),
    rich: screen.queryByText('Care at home', options),
    script: screen.queryByText(/steal/, options),
  });
  expect(getTexts({ includeHiddenElements: true })).toEqual({
    plain: expect.anything(),
    title: expect.anything(),
    rich: expect.anything(),
    script: null,
  });
});

test.each([
  ['en', -200, 'Second'],
  ['en', 200, 'First'],
  ['ar', 200, 'Second'],
])('in %s a swipe by %d opens the page "%s"', async (language, translationX, title) => {
  startLanguages();
  await updateLocaleCheck(language, false);
  await open();
  await act(async () =>
    fireGestureHandler(getByGestureTestId('slides'), [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationX: 0 },
      { translationX },
      { state: State.END, translationX, velocityX: translationX * 10 },
    ] as never),
  );
  expect(screen.getByRole('header')).toHaveTextContent(title);
});
