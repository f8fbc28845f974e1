import { render, screen, userEvent } from '@testing-library/react-native';
import { StarRating } from './StarRating';

const given = () =>
  screen.getAllByRole('radio').findIndex(({ props }) => props.accessibilityState.checked) + 1;

it('reports the star that is pressed, and shows it once the owner has kept it', async () => {
  const onClick = jest.fn();
  const draw = (answer: number, disableItems = false) => (
    <StarRating answer={answer} disableItems={disableItems} onClick={onClick} />
  );
  const { rerender } = await render(draw(0));
  expect(given()).toBe(0);
  await userEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  expect(given()).toBe(0);
  await rerender(draw(4, true));
  expect(given()).toBe(4);
  await userEvent.press(screen.getByRole('radio', { name: '1 star' }));
  expect(onClick.mock.calls).toEqual([[4]]);
});

it('keeps the answer itself where nobody else does, and says it', async () => {
  const onFinishRating = jest.fn();
  await render(<StarRating answer={2} isBlue onFinishRating={onFinishRating} />);
  expect(given()).toBe(2);
  await userEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  expect([given(), onFinishRating.mock.calls]).toEqual([4, [[4]]]);
});
