import Banknote from 'lucide-react-native/icons/banknote';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Wallet from 'lucide-react-native/icons/wallet';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { CartButton } from '@/components/money/CartButton';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { PointsEarned } from '@/components/money/PointsEarned';
import { Price } from '@/components/money/Price';
import type { SavedCardRecord } from '@/components/money/savedCard';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';
import { WaysToPay } from '@/components/money/WaysToPay';
import { lineIcon } from '@/base/pictures/picture';
import { showHostedPage } from '@/platform/payments/hostedPage';
import { InFront } from '../InFront';
import { Opener } from '../Opener';
import { say, vector } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};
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
    cardIssuerLogoPNG: `${vector}#`,
  },
];

const quantities = Array.from({ length: 10 }, (_, index) => ({ label: String(index + 1), value: index + 1 }));

function Stepper({ start, isPicked }: { start: number; isPicked?: boolean }) {
  const [index, setIndex] = useState(start);
  return (
    <CartButton
      qauntityData={quantities}
      selectedQauntityIndex={index}
      onMinusPress={() => setIndex(Math.max(0, index - 1))}
      onPlusPress={() => setIndex(index + 1)}
      isPlusDisabled={index === quantities.length - 1}
      isQuantityPickerEnabled={isPicked}
      onPickerValueChange={value => setIndex(value - 1)}
    />
  );
}

function Ways({ card, isLacking }: { card: SavedCardRecord; isLacking?: boolean }) {
  const [method, setMethod] = useState(isLacking ? undefined : 'payviacards');
  return (
    <WaysToPay
      options={[
        {
          key: 'payviacards',
          title: say('Pay by saved card', 'الدفع بالبطاقة المحفوظة'),
          icon: lineIcon(CreditCard),
        },
        { key: 'wallet', title: say('Wallet', 'المحفظة'), icon: lineIcon(Wallet), titleImage: vector },
        {
          key: 'payatclinic',
          title: say('Pay at the clinic', 'الدفع في العيادة'),
          description: say(
            'By card or in cash, before you see the doctor. **AED 10** more.',
            'بالبطاقة أو نقدًا قبل مقابلة الطبيب. **10 دراهم** إضافية.',
          ),
          icon: lineIcon(Banknote),
        },
      ]}
      method={method}
      onChoose={setMethod}
      isLacking={isLacking && !method}
      cards={cards}
      selected={card}
      onMark={nothing}
    />
  );
}

function PaymentPage({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  useEffect(() => {
    if (isOpen) void showHostedPage({ _links: { payment: { href: 'about:blank' } } }).then(onClose);
  }, [isOpen]);
  return (
    <InFront>
      <PaymentWebView />
    </InFront>
  );
}

export default function Money() {
  const currency = say('AED', 'درهم');
  const note = say('VAT included', 'شامل ضريبة القيمة المضافة');
  const toPay = say('To pay', 'المبلغ المستحق');
  return (
    <>
      <Specimen name="Price">
        <Price size="large" amount={1249.5} before={1499} currency={currency} />
        <Price amount={37.25} before={45} currency={currency} />
        <Price size="small" amount="12.5" before="12.50" currency={currency} />
      </Specimen>
      <Specimen name="CartButton">
        <View style={row}>
          <Stepper start={1} />
          <Stepper start={0} />
          <Stepper start={9} />
          <CartButton
            qauntityData={quantities}
            selectedQauntityIndex={2}
            onMinusPress={nothing}
            onPlusPress={nothing}
            isFetching
          />
        </View>
      </Specimen>
      <Specimen name="CartButton with a list">
        <Stepper start={3} isPicked />
      </Specimen>
      <Specimen name="WaysToPay">
        <Ways card={cards[0]!} />
      </Specimen>
      <Specimen name="WaysToPay with an expired card, nothing chosen">
        <Ways card={cards[2]!} isLacking />
      </Specimen>
      <Specimen name="PointsEarned">
        <PointsEarned points={48} />
      </Specimen>
      <Specimen name="PaymentSummaryView">
        <PaymentSummaryView
          currency={currency}
          paymentData={[
            { label: say('Order value', 'قيمة الطلب'), value: 1210, previousValue: 1300 },
            { label: say('Coupon', 'القسيمة'), detail: 'SUMMER', value: 60.5, isDiscount: true },
            {
              label: say('Points', 'النقاط'),
              detail: say('150 points', '150 نقطة'),
              value: 15,
              isPoints: true,
            },
            { label: say('Delivery', 'التوصيل'), value: say('Free', 'مجانًا') },
            { label: toPay, value: 1134.5, isBold: true, note },
          ]}
        />
      </Specimen>
      <Specimen name="PaymentSummaryView, the fee isn't known yet">
        <PaymentSummaryView
          currency={currency}
          paymentData={[
            {
              label: say(
                'Consultation fee for a visit outside the usual hours',
                'رسوم الاستشارة لزيارة خارج ساعات العمل المعتادة',
              ),
              value: say('Being worked out', 'قيد الاحتساب'),
            },
          ]}
        />
      </Specimen>
      <Opener name="PaymentWebView">
        {(isOpen, close) => <PaymentPage isOpen={isOpen} onClose={close} />}
      </Opener>
      <Opener name="SelectCardPopup">
        {(isOpen, close) => (
          <SelectCardPopup visible={isOpen} cardDataRecord={cards} onClose={close} onPressConfirm={close} />
        )}
      </Opener>
    </>
  );
}
