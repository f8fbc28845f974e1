import { useState } from 'react';
import { Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Section } from '@/components/screen/Section';
import type { Order } from '../../data/order';
import { getNonReturnableItems } from '../logic/packages';
import { OrderItemRow } from './OrderItemRow';

/** The products that can't be returned, and a button to report a wrong or damaged one. */
export function NonReturnableItems({ order }: { order: Order }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [isHelpShown, setIsHelpShown] = useState(false);
  const items = getNonReturnableItems(order);
  if (!items.length) return null;
  return (
    <Section frame="padded" title={t('ReturnOrder.notReturnable')}>
      {items.map(({ name, image_url, qty }, index) => (
        <OrderItemRow key={index} item={{ name, image_url, qty }} />
      ))}
      <Text style={{ ...typography.content_regular, color: text.text_body }}>{t('ReturnOrder.tellUs')}</Text>
      <ThemedSubmitButton
        type="secondary_S"
        title={t('ReturnOrderStatus.needHelp')}
        onPress={() => setIsHelpShown(true)}
      />
      <HelpPopup visible={isHelpShown} onClose={() => setIsHelpShown(false)} />
    </Section>
  );
}
