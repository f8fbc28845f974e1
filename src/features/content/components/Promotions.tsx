import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { AE_CATEGORY } from '@/base/analytics/names/businessLines';
import { renderBoldText } from '@/base/helpers/boldText';
import { fastly } from '@/base/helpers/imageAddress';
import { overScrollMode } from '@/base/helpers/screenSize';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { openCatalogueLink } from '@/features/pharmacy/shared/openCatalogueLink';
import { usePromotions } from '@/features/pharmacy/shared/usePromotions';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

type Promotion = ReturnType<typeof usePromotions>[number];
type OnViewable = (seen: { viewableItems: { index?: number | null }[] }) => void;

const WIDTH = 300;
const HEIGHT = 90;

function open({ deepLinkUrlApp: link = 'online-pharmacy' }: Promotion) {
  // Numbers alone are somebody's notes.
  if (link && !/^\d+$/.test(link)) openCatalogueLink(link);
}

/** What banks and others give somebody who buys from the pharmacy. */
export function Promotions({ data }: BlockProps) {
  const promotions = usePromotions();
  const { screen_name, page_type } = useBlockAnalytics();
  const [isSeen, setIsSeen] = useState(false);
  const [visible, setVisible] = useState<number[]>([]);
  // A list keeps the one that it is given first.
  const [follow] = useState(
    (): OnViewable =>
      ({ viewableItems }) =>
        setVisible(viewableItems.map(({ index }) => index!)),
  );

  useEffect(() => {
    if (!isSeen) return;
    for (const index of visible) {
      const { couponCode, name, ruleId } = promotions[index] ?? {};
      void createEvent('cart_promo_banner_impression', {
        screen_name,
        page_type,
        ...AE_CATEGORY,
        section_name: data.title ?? null,
        coupon_name: couponCode,
        banner_name: name,
        banner_id: JSON.stringify(ruleId),
        banner_url: null,
        banner_position: index + 1,
        banner_page_slot: 'middle',
      });
    }
  }, [isSeen, visible]);

  if (!promotions.length) return null;
  return (
    <BlockFrame data={data}>
      <InViewPort onChange={isInView => isInView && setIsSeen(true)}>
        <FlatList
          horizontal
          showsHorizontalScrollIndicator={false}
          {...overScrollMode}
          data={promotions}
          keyExtractor={(_, index) => `${index}`}
          onViewableItemsChanged={follow}
          contentContainerStyle={styles.row}
          renderItem={({ item }) => <Card promotion={item} />}
        />
      </InViewPort>
    </BlockFrame>
  );
}

function Card({ promotion }: { promotion: Promotion }) {
  const { title, subTitle, fullImageBanner, iconImage, name } = promotion;
  const looks = Styles(useTokenizedTheme());
  const plain = (text = '') => text.replaceAll('**', '');
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={[title, subTitle].filter(Boolean).map(plain).join(', ') || name}
      onPress={() => open(promotion)}
      heldOpacity={0.8}
      style={looks.card}
    >
      <Graphic
        source={fastly(fullImageBanner, { width: WIDTH, height: HEIGHT })}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
      {!!iconImage && (
        <View style={looks.words}>
          <Graphic source={fastly(iconImage, { width: 50, height: 50 })} style={looks.icon} />
          <View style={looks.texts}>
            <Text numberOfLines={1} style={looks.title}>
              {plain(title)}
            </Text>
            <Text numberOfLines={2} style={looks.text}>
              {renderBoldText(subTitle, looks.bold)}
            </Text>
          </View>
        </View>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({ row: { gap: 12, paddingHorizontal: 16 } });

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: WIDTH,
      minHeight: HEIGHT,
      justifyContent: 'center',
      borderRadius: 8,
      overflow: 'hidden',
      backgroundColor: surface.surface_primary_light,
    },
    words: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
    icon: { width: 50, height: 50 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.footer_medium, color: text.text_heading },
    bold: { ...typography.footer_bold },
  });
