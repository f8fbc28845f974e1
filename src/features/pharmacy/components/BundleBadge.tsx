/*
 * Shows a small tag with a package icon and the text of the pack deal, coloured from the current
 * theme. The variant changes only the font of the text.
 */
import Package from 'lucide-react-native/icons/package';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Tag } from '@/components/status/Tag';

/**
 * Made once when the module loads, so renders share one image source; the tint is added later,
 * from the theme.
 */
const packageIcon = lineIcon(Package);

/** The badge of a product that costs less in packs. */
export function BundleBadge({ variant = 'medium' }: { variant?: 'medium' | 'large' }) {
  const t = useText();
  const { surface, text, typography } = useTokenizedTheme();
  const textStyle = variant === 'large' ? typography.content_bold : typography.footer_bold;
  return (
    <Tag
      text={t('BundleDeal.deal')}
      leftImage={packageIcon}
      imageStyle={{ tintColor: text.button_action }}
      style={{ gap: 4, backgroundColor: surface.surface_best_seller }}
      textStyle={{ ...textStyle, color: text.button_action }}
      {...renderAutomationIDs(CartAutomationIds.PACK.BADGE)}
    />
  );
}
