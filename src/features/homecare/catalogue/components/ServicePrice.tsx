import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import type { HomecarePrice } from '../../data/services';

const info = lineIcon(Info);

interface Props {
  price?: HomecarePrice;
  size?: 'medium' | 'large';
}

/** The price of a service at the patient's address, and an explanation why it differs from place to place. */
export function ServicePrice({ price, size = 'large' }: Props) {
  const t = useText();
  const currency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  const [isExplained, setIsExplained] = useState(false);
  const amount = price?.salesPrice || price?.originalPrice;
  if (!amount) return null;
  const close = () => setIsExplained(false);
  return (
    <View style={styles.price}>
      <Press
        accessibilityRole="button"
        onPress={() => setIsExplained(true)}
        pressedOpacity={0.6}
        style={styles.from}
      >
        <Text style={styles.label}>{t('ServicePage.from')}</Text>
        <Graphic source={info} style={styles.icon} />
      </Press>
      <Price
        amount={amount}
        previousAmount={price.salesPrice ? price.originalPrice : undefined}
        currency={currency}
        size={size}
      />
      {isExplained && (
        <NoticeSheet
          title={t('ServicePage.priceInfo')}
          text={t('ServicePage.priceText')}
          actions={[{ title: t('ServicePage.okay'), onPress: close }]}
          onClose={close}
        />
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    price: { gap: 2 },
    from: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4 },
    label: { ...typography.footer_medium, color: text.text_body },
    icon: { width: 14, height: 14, tintColor: text.text_body },
  });
