import { fireEvent, render, screen } from '@testing-library/react-native';
import ar from '@/app/start/texts/made/ar';
import en from '@/app/start/texts/made/en';
import { showTexts } from '@/base/texts/text';
import { ItemSelectionBottomSheet } from './ItemSelectionBottomSheet';
import { ListViewPicker } from './ListViewPicker';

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
  // Hardly anyone types the mark on the first letter.
  ['ar', 'الامارات', [1]],
  ['ar', 'arab', []],
])('in %s "%s" finds %j, and the next opening shows all', async (language, typed, found) => {
  showTexts(language, language === 'ar' ? ar : en);
  const sheet = (visible: boolean) => (
    <ItemSelectionBottomSheet visible={visible} items={items} onSelect={() => {}} />
  );
  const shown = () => items.filter(({ label }) => screen.queryByText(label)).map(({ value }) => value);
  const { rerender } = await render(sheet(true));
  await fireEvent.changeText(screen.getByPlaceholderText(/./), typed);
  expect(shown()).toEqual(found);

  await rerender(sheet(false));
  await rerender(sheet(true));
  expect(shown()).toEqual([1, 2, 3]);
});

const named = (...names: string[]) => names.map(name => ({ name }));

it('reports the last name touched, and only with the done button', async () => {
  const onDone = jest.fn();
  await render(<ListViewPicker isDialogModal isOrders data={named('A', 'B', 'C')} onDone={onDone} />);
  await fireEvent.press(screen.getByText('C'));
  await fireEvent.press(screen.getByText('B'));
  expect(onDone).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls).toEqual([['B']]);
  expect(screen.queryByText('A')).toBeNull();
});

it.each([
  ['the first name', named('A', 'B'), undefined, ['A']],
  ['the one given', named('A', 'B'), 'B', ['B']],
  ['one that the list lacks', named('A', 'B'), 'X', ['X']],
  ['nothing of an empty list', named(), undefined, undefined],
  ['nothing without letters', named('', 'B'), undefined, undefined],
])('starts with %s', async (_, data, selectedFilter, reported) => {
  const onDone = jest.fn();
  await render(<ListViewPicker isDialogModal isOrders {...{ data, selectedFilter, onDone }} />);
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls[0]).toEqual(reported);
});

it('starts afresh with a new list', async () => {
  const onDone = jest.fn();
  const [old, fresh] = [named('A', 'B'), named('C', 'D')];
  const { rerender } = await render(<ListViewPicker isDialogModal isOrders data={old} onDone={onDone} />);
  await fireEvent.press(screen.getByText('B'));
  await rerender(<ListViewPicker isDialogModal isOrders data={fresh} onDone={onDone} />);
  await fireEvent.press(screen.getByText('Done'));
  expect(onDone.mock.calls).toEqual([['C']]);
});
