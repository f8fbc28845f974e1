import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from 'react-native';
import { press } from '../../../testing/userActions';
import { Press } from '../buttons/Press';
import { BookingRadioButtonCard } from './BookingRadioButtonCard';
import { CartButton } from './CartButton';
import { CheckoutPayOptionCard } from './CheckoutPayOptionCard';
import { PaymentMethodPicker } from './PaymentMethodPicker';
import { PaymentSummaryView } from './PaymentSummaryView';
import { Price } from './Price';
import { getExpiryText, type SavedCardRecord } from './savedCard';
import { SelectCardPopup } from './SelectCardPopup';

it.each([
  [20, 'AED 12.50 instead of AED 20'],
  ['12.50', 'AED 12.50'],
  [null, 'AED 12.50'],
  [0, 'AED 12.50'],
  [11, 'AED 12.50'],
])('a price whose previous price is %j is read as "%s"', async (previousAmount, label) => {
  await render(<Price amount={12.5} previousAmount={previousAmount} currency="AED" />);
  expect(screen.queryByLabelText(label) ?? screen.getByText(label)).toBeTruthy();
  expect(screen.getAllByText(/AED/)).toHaveLength(label.includes('instead') ? 2 : 1);
  await screen.rerender(<Price amount={12} currency="AED" isExact />);
  screen.getByText('AED 12.00');
});

it('a price isn’t shown as reduced if its previous price only has another number format', async () => {
  await render(<Price amount={1299} previousAmount="1,299.00" currency="AED" />);
  expect(screen.getAllByText(/AED/)).toHaveLength(1);
});

describe('the quantity in the cart', () => {
  const qauntityData = [1, 2, 3].map(value => ({ value, label: String(value) }));
  const callbacks = { onMinusPress: jest.fn(), onPlusPress: jest.fn(), onPickerValueChange: jest.fn() };
  const renderButton = (props: object) =>
    render(<CartButton {...callbacks} {...{ qauntityData }} {...props} />);
  beforeEach(() => jest.clearAllMocks());

  it('a buyer can remove the product at the lowest quantity, and a disabled button does nothing', async () => {
    await renderButton({ selectedQauntityIndex: 0, isPlusDisabled: true });
    await press('Remove from the cart');
    await press('One more');
    expect(callbacks.onMinusPress).toHaveBeenCalledTimes(1);
    expect(callbacks.onPlusPress).not.toHaveBeenCalled();
  });

  it('presses are ignored while the cart is being updated', async () => {
    await renderButton({ selectedQauntityIndex: 1, isFetching: true });
    await press('One less');
    await press('One more');
    expect([callbacks.onMinusPress, callbacks.onPlusPress].flatMap(({ mock }) => mock.calls)).toEqual([]);
  });

  it('a buyer can choose the quantity from a list', async () => {
    await renderButton({ selectedQauntityIndex: 1, isQuantityPickerEnabled: true });
    await press(/quantity: 2/);
    await userEvent.press(screen.getByText('3'));
    expect(callbacks.onPickerValueChange.mock.calls).toEqual([[3]]);
    expect(screen.queryByText('How many?')).toBeNull();
  });
});

it('a payment summary shows discounts with a minus', async () => {
  const rows = [
    { label: 'Order', value: 100 },
    { label: 'Coupon', value: -4.5, isDiscount: true },
    { label: 'Delivery', value: 'Free' },
  ];
  await render(<PaymentSummaryView currency="AED" paymentData={rows} />);
  for (const text of ['AED 100', '- AED 4.50', 'Free']) expect(screen.getByText(text)).toBeTruthy();
});

it('a press on a button under a payment option doesn’t select the option', async () => {
  const [onSelect, onChange] = [jest.fn(), jest.fn()];
  await render(
    <BookingRadioButtonCard
      selected={false}
      onSelect={onSelect}
      titleText="Saved card"
      renderExtendView={
        <Press onPress={onChange}>
          <Text>Change</Text>
        </Press>
      }
    />,
  );
  await press('Change');
  expect(onSelect).not.toHaveBeenCalled();
  expect(onChange).toHaveBeenCalled();
  await press('Saved card', 'radio');
  expect(onSelect).toHaveBeenCalledTimes(1);
});

const cards: SavedCardRecord[] = [
  { maskedCardNumber: '512345xxxxxx0008', cardType: 'MASTERCARD', isSelected: true },
  { maskedCard: '401288xxxxxx1881', network: 'VISA' },
  { maskedCard: '401200xxxxxx0026', isExpired: true },
];

it.each([
  ['PayViaCards', cards, cards[1], ['•••• •••• •••• 1881', 'Change']],
  ['payviacards', cards.slice(0, 1), cards[0], ['•••• •••• •••• 0008']],
  ['payviacards', cards, cards[2], ['•••• •••• •••• 0026', 'Change', 'This card has expired']],
  ['payviacards', [], undefined, []],
  ['payatclinic', cards, cards[0], []],
])(
  'the payment option "%s" shows the card that will be charged',
  async (itemKKey, cardListData, selectedCard, expectedTexts) => {
    await render(
      <CheckoutPayOptionCard
        payViaCards="payviacards"
        {...{ itemKKey, cardListData, selectedCard }}
        setIsCardSelectionVisible={() => {}}
      />,
    );
    const texts = [
      '•••• •••• •••• 0008',
      '•••• •••• •••• 1881',
      '•••• •••• •••• 0026',
      'Change',
      'This card has expired',
    ];
    expect(texts.filter(text => screen.queryByText(text)).sort()).toEqual([...expectedTexts].sort());
  },
);

it('a buyer who confirms gets all cards with the new selection, which can’t be an expired card', async () => {
  const onPressConfirm = jest.fn();
  const popup = (visible: boolean) => (
    <SelectCardPopup {...{ visible, onPressConfirm }} cardDataRecord={cards} onClose={() => {}} />
  );
  await render(popup(true));
  const selectCard = (digits: string) => press(new RegExp(digits), 'radio');

  // A selection that isn't confirmed is forgotten.
  await selectCard('1881');
  await screen.rerender(popup(false));
  await screen.rerender(popup(true));
  expect(screen.getByRole('radio', { name: /0008/ })).toBeChecked();

  await selectCard('1881');
  await selectCard('0026');
  expect(onPressConfirm).not.toHaveBeenCalled();
  await press('Confirm');
  const [confirmed] = onPressConfirm.mock.calls[0];
  expect(confirmed.map((card: SavedCardRecord) => card.isSelected)).toEqual([false, true, false]);
  expect(confirmed[1]).toMatchObject(cards[1]!);
});

it.each([
  ['confirms a card', 'Confirm', cards, [['SAVED_CARD7']]],
  ['closes the list of cards', 'Close', cards, []],
  ['has no card that can be charged', 'Confirm', cards.map(card => ({ ...card, isSelected: false })), []],
])('the option that charges a saved card is selected if a buyer %s', async (_, button, offered, selected) => {
  const onSelect = jest.fn();
  await render(
    <PaymentMethodPicker
      options={[
        { key: 'SAVED_CARD7', title: 'Saved card' },
        { key: 'COD8', title: 'Cash' },
      ]}
      method="COD8"
      savedCard="saved_card7"
      cards={offered}
      onSelect={onSelect}
      onCardsChange={() => {}}
    />,
  );
  await press('Change');
  await press(button);
  expect(onSelect.mock.calls).toEqual(selected);
});

it.each<[SavedCardRecord, string | undefined]>([
  [{ expiry: '2027-3' }, 'Valid until 03/27'],
  [{ expiry: '2027-12-31' }, 'Valid until 12/27'],
  [{ expiry: { year: 2028, month: '1' } }, 'Valid until 01/28'],
  [{ expiry: '04/29' }, 'Valid until 04/29'],
  [{ expiry: '2025-3', isExpired: true }, 'Expired on 03/25'],
  [{}, undefined],
  [{ expiry: '' }, undefined],
  [{ isExpired: true }, 'This card has expired'],
])('the expiry text of the card %j is: %s', (card, expectedText) =>
  expect(getExpiryText(card)).toBe(expectedText),
);
