import { render, screen, userEvent } from '@testing-library/react-native';
import { StarRating } from './StarRating';

const getSelectedStars = () =>
  screen.getAllByRole('radio').findIndex(({ props }) => props.accessibilityState.checked) + 1;

it('a pressed star is reported, and is selected only after the parent has stored it', async () => {
  const onClick = jest.fn();
  const rating = (answer: number, disableItems = false) => (
    <StarRating answer={answer} disableItems={disableItems} onClick={onClick} />
  );
  const { rerender } = await render(rating(0));
  expect(getSelectedStars()).toBe(0);
  await userEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  expect(getSelectedStars()).toBe(0);
  await rerender(rating(4, true));
  expect(getSelectedStars()).toBe(4);
  await userEvent.press(screen.getByRole('radio', { name: '1 star' }));
  expect(onClick.mock.calls).toEqual([[4]]);
});

it('without a parent that stores the answer, the component stores and reports it', async () => {
  const onFinishRating = jest.fn();
  await render(<StarRating answer={2} isBlue onFinishRating={onFinishRating} />);
  expect(getSelectedStars()).toBe(2);
  await userEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  expect([getSelectedStars(), onFinishRating.mock.calls]).toEqual([4, [[4]]]);
});
