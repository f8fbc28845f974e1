import BadgePercent from 'lucide-react-native/icons/badge-percent';
import { StyleSheet } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { useZone } from '@/features/places/shared/useZone';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getProductPromotionRules, type PromotionContentEntry } from '../../data/products';
import { FirstFew } from './FirstFew';
import { PolicyLine } from './PolicyLine';
import { ProductPart } from './ProductPart';

const ids = {
  title: ProductAutomationIds.POLICY.OFFER_TITLE,
  text: ProductAutomationIds.POLICY.OFFER_TEXT,
};

const linkOf = ({ contentUrlApp, contentUrl }: PromotionContentEntry) =>
  contentUrlApp || contentUrl || undefined;

const open = (linkMobile: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, notToMoveOnHome: true });

/** What is cheaper about a product at present. */
export function OfferData({ sku }: { sku: string }) {
  const t = useText();
  const zone = useZone();
  const { data = [] } = useQuery({ sku, zone }, async wanted => {
    const params = { sku: wanted.sku, ...(wanted.zone && { zoneIdList: wanted.zone }) };
    return (await sendRequest(getProductPromotionRules, { params, showLoader: false })).data?.content ?? [];
  });
  const texts = data.filter(({ contentType }) => contentType === 'txt');
  const banner = data.find(({ contentType, image }) => contentType === 'img' && image);
  if (!texts.length && !banner) return null;
  const link = banner && linkOf(banner);
  return (
    <>
      {!!texts.length && (
        <ProductPart title={t('ProductPage.offers')} frame="rows">
          <FirstFew
            title={t('ProductPage.offers')}
            items={texts}
            few={2}
            draw={(offer, index) => {
              const { contentTitle: title = '', contentDescription, contentText } = offer;
              const text = contentDescription || contentText || '';
              const more = linkOf(offer);
              return (
                <PolicyLine
                  key={index}
                  picture={percent}
                  text={title}
                  detail={text}
                  policy={text || more ? { title, text, link: more, ids } : undefined}
                />
              );
            }}
          />
        </ProductPart>
      )}
      {banner && (
        <ProductPart>
          <Press
            accessibilityRole="link"
            accessibilityLabel={banner.contentTitle}
            disabled={!link}
            onPress={() => link && open(link)}
            pressedOpacity={0.6}
          >
            <Graphic source={banner.image} resizeMode="cover" style={styles.banner} />
          </Press>
        </ProductPart>
      )}
    </>
  );
}

const percent = lineIcon(BadgePercent);

const styles = StyleSheet.create({ banner: { width: '100%', height: 138, borderRadius: 12 } });
