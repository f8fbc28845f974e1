import { render, screen } from '@testing-library/react-native';
import { setTestLanguage } from '../../../../../testing/setTestLanguage';
import { LensPower } from './LensPower';

jest.unmock('@/base/texts/preventLineBreaks');

it.each([
  ['-2.00 · 8.4 · أزرق', '\u200f\u2068-2.00\u2069 · 8.4 · أزرق'],
  ['-2.00 · -0.75', '\u200f\u2068-2.00\u2069 · \u2068-0.75\u2069'],
])(
  'Arabic readers see the power of the lens "%s" first on the right, with the minus in front of the number',
  async (value, label) => {
    await setTestLanguage('ar');
    const lenses = {
      powers: [{ id: 0, value }],
      powerOfEyes: [value],
      getPrice: () => undefined,
      isSoldOut: () => false,
    };
    await render(<LensPower lenses={lenses as never} />);
    expect(screen.getByText(label)).toBeOnTheScreen();
  },
);
