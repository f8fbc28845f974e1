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
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getProductPromotionRules, type PromotionContentEntry } from '../../data/products';
import { ExpandableList } from './ExpandableList';
import { PolicyLine } from './PolicyLine';
import { ProductPageSection } from './ProductPageSection';

const ids = {
  title: ProductAutomationIds.POLICY.OFFER_TITLE,
  text: ProductAutomationIds.POLICY.OFFER_TEXT,
};

const getLink = ({ contentUrlApp, contentUrl }: PromotionContentEntry) =>
  contentUrlApp || contentUrl || undefined;

const openLink = (linkMobile: string) =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, notToMoveOnHome: true });

/** The current offers for a product. */
export function OfferData({ sku }: { sku: string }) {
  const t = useText();
  const zone = useZone();
  const { data = [] } = useQuery({ sku, zone }, async query => {
    const params = { sku: query.sku, ...(query.zone && { zoneIdList: query.zone }) };
    return (await sendRequest(getProductPromotionRules, { params, showLoader: false })).data?.content ?? [];
  });
  const texts = data.filter(({ contentType }) => contentType === 'txt');
  const banner = data.find(({ contentType, image }) => contentType === 'img' && image);
  if (!texts.length && !banner) return null;
  const link = banner && getLink(banner);
  return (
    <>
      {!!texts.length && (
        <ProductPageSection title={t('ProductPage.offers')} frame="rows">
          <ExpandableList
            title={t('ProductPage.offers')}
            items={texts}
            initialCount={2}
            renderItem={(offer, index) => {
              const { contentTitle: title = '', contentDescription, contentText } = offer;
              const text = contentDescription || contentText || '';
              const moreLink = getLink(offer);
              return (
                <PolicyLine
                  key={index}
                  picture={percent}
                  text={title}
                  detail={text}
                  policy={text || moreLink ? { title, text, link: moreLink, ids } : undefined}
                />
              );
            }}
          />
        </ProductPageSection>
      )}
      {banner && (
        <ProductPageSection>
          <Press
            accessibilityRole="link"
            accessibilityLabel={banner.contentTitle}
            disabled={!link}
            onPress={() => link && openLink(link)}
            pressedOpacity={0.6}
          >
            <Graphic source={banner.image} resizeMode="stretch" style={styles.banner} />
          </Press>
        </ProductPageSection>
      )}
    </>
  );
}

const percent = lineIcon(BadgePercent);

const styles = StyleSheet.create({ banner: { width: '100%', aspectRatio: 3, borderRadius: 12 } });
