import { render, screen } from '@testing-library/react-native';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { LensPower } from './LensPower';

jest.unmock('@/base/texts/preventLineBreaks');

it('Arabic readers see the power of a lens before its other options, with the minus in front of the number', async () => {
  await setTestLanguage('ar');
  const value = '-2.00 · 8.4 · أزرق';
  const lenses = { powers: [{ id: 0, value }], powerOfEyes: [value], isSoldOut: () => false };
  await render(<LensPower lenses={lenses as never} />);
  expect(screen.getByText('\u2068-2.00\u2069 · 8.4 · أزرق')).toBeOnTheScreen();
});
