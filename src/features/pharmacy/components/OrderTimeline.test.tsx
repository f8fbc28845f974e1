/*
 * Renders four components with an Arabic text that ends in a phone number, and checks that the
 * number is kept together in each of them.
 */
import { render, screen } from '@testing-library/react-native';
import { OrderStatus } from '../orders/components/OrderStatus';
import { PolicyLine } from '../product/components/PolicyLine';
import { OrderTimeline } from './OrderTimeline';
import { ReviewItem } from './ReviewItem';

// The assertion looks for characters that the real module adds, so a mock of it wouldn't do.
jest.unmock('@/base/texts/preventLineBreaks');

const text = 'اتصل بنا على 800 1234';
/**
 * The same text is title and description, hence the expected count of 2.
 */
const step = { title: text, description: text, isReached: true, isLast: true };
const review = { ratingReview: {}, comments: { title: text, description: text } };
const reviews = { isLiked: () => false, countLikes: () => 0 };

it.each([
  ['the state of an order', <OrderStatus key="" status={text} />, 1],
  ['the steps of a delivery', <OrderTimeline key="" steps={[step]} />, 2],
  ['a delivery time', <PolicyLine key="" text={text} detail={text} />, 2],
  ['a review', <ReviewItem key="" review={review as never} reviews={reviews as never} />, 2],
])('%s keeps the order of numbers in Arabic texts', async (_, element, count) => {
  await render(element);
  // U+2069 closes a directional isolate, and `\s` also matches a non-breaking space.
  expect(screen.getAllByText(/800\s1234\u2069$/)).toHaveLength(count);
});
