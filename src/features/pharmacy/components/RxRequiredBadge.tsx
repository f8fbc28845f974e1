import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Tag } from '@/components/status/Tag';

/** Says that a product needs a prescription, or that the buyer has one. */
export function RxRequiredBadge({ isPrescribed }: { isPrescribed?: boolean }) {
  const t = useText();
  const { surface, text, typography } = useTokenizedTheme();
  return (
    <Tag
      text={t(isPrescribed ? 'Cart.prescribed' : 'rx.rxRequired')}
      style={{ backgroundColor: isPrescribed ? surface.surface_primary_light : surface.surface_Rx_required }}
      textStyle={{ ...typography.footer_bold, color: text.text_heading }}
    />
  );
}
