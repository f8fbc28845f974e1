/*
 * Types a search into the selection sheet in English or Arabic and compares the items left on the
 * screen with the expected values. Each case then hides and shows the same mounted sheet, which
 * proves that the old search is dropped.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import ar from '@/app/start/texts/made/ar';
import en from '@/app/start/texts/made/en';
import { showTexts } from '@/base/texts/text';
import { ItemSelectionBottomSheet } from './ItemSelectionBottomSheet';

// An Arabic case would otherwise leave its texts active for the next test.
afterEach(() => showTexts('en', en));

const items = [
  { value: 1, label: 'United Arab Emirates', ar: 'الإمارات العربية المتحدة' },
  { value: 2, label: 'Saudi Arabia', ar: 'المملكة العربية السعودية' },
  { value: 3, label: 'Curaçao', ar: 'كوراساو' },
];

it.each<['en' | 'ar', string, number[]]>([
  ['en', '  ARAB ', [1, 2]],
  ['en', 'curacao', [3]],
  ['en', 'x', []],
  // Few people type the mark on the first letter.
  ['ar', 'الامارات', [1]],
  ['ar', 'arab', []],
])(
  'in %s the search for "%s" finds the items %j, and the next opening shows all items',
  async (language, searchInput, expectedValues) => {
    showTexts(language, language === 'ar' ? ar : en);
    const sheet = (visible: boolean) => (
      <ItemSelectionBottomSheet visible={visible} items={items} onSelect={() => {}} />
    );
    // Looks for the `label` in both languages, and returns the values in the order of `items`, not
    // of the screen.
    const getVisibleValues = () =>
      items.filter(({ label }) => screen.queryByText(label)).map(({ value }) => value);
    const { rerender } = await render(sheet(true));
    await fireEvent.changeText(screen.getByPlaceholderText(/./), searchInput);
    expect(getVisibleValues()).toEqual(expectedValues);

    await rerender(sheet(false));
    await rerender(sheet(true));
    expect(getVisibleValues()).toEqual([1, 2, 3]);
  },
);
