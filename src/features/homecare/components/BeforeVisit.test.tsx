import { render, screen } from '@testing-library/react-native';
import { highlightsOf } from '../catalogue/logic/highlights';
import { BeforeVisit } from './BeforeVisit';

jest.unmock('@/base/texts/preventLineBreaks');

it('preparations keep the order of numbers in Arabic texts, before a service is booked and after', async () => {
  const service = { hisid: '1', prerequisites: 'اتصل بنا على 800 1234' };
  const text = /800\s1234\u2069$/;
  expect(highlightsOf(service, key => key)).toEqual([
    { title: 'Services.servicePrerequisites', text: expect.stringMatching(text) },
  ]);
  const bookedservices = [{ typeId: '1', itemDetails: service }];
  await render(<BeforeVisit visit={{ consignmentId: '1', bookedservices }} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});
