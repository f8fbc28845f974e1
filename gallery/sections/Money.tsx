import Banknote from 'lucide-react-native/icons/banknote';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Wallet from 'lucide-react-native/icons/wallet';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { CartButton } from '@/components/money/CartButton';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { PointsEarned } from '@/components/money/PointsEarned';
import { Price } from '@/components/money/Price';
import type { SavedCardRecord } from '@/components/money/savedCard';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';
import { showHostedPage } from '@/platform/payments/hostedPage';
import { Example } from '../Example';
import { FocusedScreen } from '../FocusedScreen';
import { OpenableExample } from '../OpenableExample';
import { sampleText, sampleSvg } from '../samples';

const noop = () => {};
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 } as const;

const cards: SavedCardRecord[] = [
  {
    maskedCardNumber: '512345xxxxxx0008',
    cardType: 'MASTERCARD',
    expiry: '2027-3',
    isSelected: true,
    isDefault: true,
  },
  { maskedCard: '401288xxxxxx1881', network: 'VISA', expiry: { year: 2028, month: 11 } },
  { maskedCard: '401200xxxxxx0026', network: 'VISA', expiry: { year: 2024, month: 1 }, isExpired: true },
  {
    maskedCard: '601200xxxxxx7777',
    expiry: '2029-12',
    cardIssuerLogo: 'yes',
    cardIssuerLogoPNG: `${sampleSvg}#`,
  },
];

const quantities = Array.from({ length: 10 }, (_, index) => ({ label: String(index + 1), value: index + 1 }));

function Stepper({ start, hasPicker }: { start: number; hasPicker?: boolean }) {
  const [index, setIndex] = useState(start);
  return (
    <CartButton
      qauntityData={quantities}
      selectedQauntityIndex={index}
      onMinusPress={() => setIndex(Math.max(0, index - 1))}
      onPlusPress={() => setIndex(index + 1)}
      isPlusDisabled={index === quantities.length - 1}
      isQuantityPickerEnabled={hasPicker}
      onPickerValueChange={value => setIndex(value - 1)}
    />
  );
}

function PaymentMethods({ card, isMethodMissing }: { card: SavedCardRecord; isMethodMissing?: boolean }) {
  const [method, setMethod] = useState(isMethodMissing ? undefined : 'payviacards');
  return (
    <PaymentMethodPicker
      options={[
        {
          key: 'payviacards',
          title: sampleText('Pay by saved card', 'الدفع بالبطاقة المحفوظة'),
          icon: lineIcon(CreditCard),
        },
        {
          key: 'wallet',
          title: sampleText('Wallet', 'المحفظة'),
          icon: lineIcon(Wallet),
          titleImage: sampleSvg,
        },
        {
          key: 'payatclinic',
          title: sampleText('Pay at the clinic', 'الدفع في العيادة'),
          description: sampleText(
            'By card or in cash, before you see the doctor. **AED 10** more.',
            'بالبطاقة أو نقدًا قبل مقابلة الطبيب. **10 دراهم** إضافية.',
          ),
          icon: lineIcon(Banknote),
        },
      ]}
      method={method}
      onSelect={setMethod}
      isMethodMissing={isMethodMissing && !method}
      cards={cards}
      selectedCard={card}
      onCardsChange={noop}
    />
  );
}

function PaymentPage({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  useEffect(() => {
    if (isOpen) void showHostedPage({ _links: { payment: { href: 'about:blank' } } }).then(onClose);
  }, [isOpen]);
  return (
    <FocusedScreen>
      <PaymentWebView />
    </FocusedScreen>
  );
}

export default function Money() {
  const currency = sampleText('AED', 'درهم');
  const note = sampleText('VAT included', 'شامل ضريبة القيمة المضافة');
  const toPay = sampleText('To pay', 'المبلغ المستحق');
  return (
    <>
      <Example name="Price">
        <Price size="large" amount={1249.5} previousAmount={1499} currency={currency} />
        <Price amount={37.25} previousAmount={45} currency={currency} />
        <Price size="small" amount="12.5" previousAmount="12.50" currency={currency} />
      </Example>
      <Example name="CartButton">
        <View style={row}>
          <Stepper start={1} />
          <Stepper start={0} />
          <Stepper start={9} />
          <CartButton
            qauntityData={quantities}
            selectedQauntityIndex={2}
            onMinusPress={noop}
            onPlusPress={noop}
            isFetching
          />
        </View>
      </Example>
      <Example name="CartButton with a list">
        <Stepper start={3} hasPicker />
      </Example>
      <Example name="PaymentMethodPicker">
        <PaymentMethods card={cards[0]!} />
      </Example>
      <Example name="PaymentMethodPicker with an expired card, nothing chosen">
        <PaymentMethods card={cards[2]!} isMethodMissing />
      </Example>
      <Example name="PointsEarned">
        <PointsEarned points={48} />
      </Example>
      <Example name="PaymentSummaryView">
        <PaymentSummaryView
          currency={currency}
          paymentData={[
            { label: sampleText('Order value', 'قيمة الطلب'), value: 1210, previousValue: 1300 },
            { label: sampleText('Coupon', 'القسيمة'), detail: 'SUMMER', value: 60.5, isDiscount: true },
            {
              label: sampleText('Points', 'النقاط'),
              detail: sampleText('150 points', '150 نقطة'),
              value: 15,
              isPoints: true,
            },
            { label: sampleText('Delivery', 'التوصيل'), value: sampleText('Free', 'مجانًا') },
            { label: toPay, value: 1134.5, isBold: true, note },
          ]}
        />
      </Example>
      <Example name="PaymentSummaryView, the fee isn't known yet">
        <PaymentSummaryView
          currency={currency}
          paymentData={[
            {
              label: sampleText(
                'Consultation fee for a visit outside the usual hours',
                'رسوم الاستشارة لزيارة خارج ساعات العمل المعتادة',
              ),
              value: sampleText('Being worked out', 'قيد الاحتساب'),
            },
          ]}
        />
      </Example>
      <OpenableExample name="PaymentWebView">
        {(isOpen, close) => <PaymentPage isOpen={isOpen} onClose={close} />}
      </OpenableExample>
      <OpenableExample name="SelectCardPopup">
        {(isOpen, close) => (
          <SelectCardPopup visible={isOpen} cardDataRecord={cards} onClose={close} onPressConfirm={close} />
        )}
      </OpenableExample>
    </>
  );
}
