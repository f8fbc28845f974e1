import { isRTL } from '@/base/texts/language';

/** Returns the text of the current language, as a server would. */
export const sampleText = (english: string, arabic: string) => (isRTL() ? arabic : english);

/** A text that is longer than the screen of any phone. */
export const longText = () =>
  Array.from({ length: 12 }, (_, index) =>
    sampleText(
      `${index + 1}. Records that you share with a doctor are seen by that doctor only, for as long as the visit is open.`,
      `${index + 1}. السجلات التي تشاركها مع الطبيب لا يطلع عليها غيره، وذلك طوال مدة الزيارة فقط.`,
    ),
  ).join('\n\n');

/** A picture as a server would send it: a small square with a colour gradient. */
export const samplePhoto = [
  'data:image/png;base64,',
  'iVBORw0KGgoAAAANSUhEUgAAABgAAAAYCAIAAABvFaqvAAAA70lEQVR42mNw33vadfcJ513HnHYedth+0H7bPtute2w277Ta',
  'tN1y4xbz9ZvM1q03WbvWaM0qw1Ur9Fcu1VuxWGfZAu2l8zSXzNZYNFNt4TTVBVOU509koIopinP7GahiisKcHgaqmCI3u4uB',
  'KqbIzmxnoIop0jNaGahiitT0JgaqmCIxtYGBKqaIT6lloIopopOrGahiisjECgaqmCI0oYyBKqYI9BczUMUU/r4CBqqYwtuT',
  'x0AVU3i6cxioYgpXVyYDVUzh7EhnoIop7O0pDFQxha0tiYEqprC0xDNQxRTm5hgGqpjC2BTFQB1TGiMAIVj6T7BIplQAAAAA',
  'SUVORK5CYII=',
].join('');

/** The same as an SVG. */
export const sampleSvg = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="20" fill="teal"/></svg>',
)}`;
