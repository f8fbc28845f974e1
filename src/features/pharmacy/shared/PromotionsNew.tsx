import { useEffect, useState } from 'react';
import {
  FlatList,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { analyticsCartPromoImpression } from '@/base/analytics/events/pharmacyCart';
import { renderBoldText } from '@/base/helpers/boldText';
import { fastly } from '@/base/helpers/imageAddress';
import { overScrollMode } from '@/base/helpers/screenSize';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { PromoBanner } from '../data/checkout';
import { openCatalogueLink } from './openCatalogueLink';
import type { AnalyticsContext } from './surroundings';

const ids = CartAutomationIds.PROMOTION;

type OnViewable = (seen: { viewableItems: { index?: number | null }[] }) => void;

const WIDTH = 300;
/** Of a picture that has the words in it: any other would squeeze them. */
const WHOLE_WIDTH = 352;
const HEIGHT = 90;
const EDGE = 16;

export function openOffer({ deepLinkUrl, deepLinkUrlApp = deepLinkUrl }: PromoBanner) {
  const link = deepLinkUrlApp ?? 'online-pharmacy';
  // A link that is only a number is an editor's note.
  if (link && !/^\d+$/.test(link)) openCatalogueLink(link);
}

const pageNames = ({ name, ruleId }: PromoBanner) => ({
  banner_name: name,
  banner_id: JSON.stringify(ruleId),
});

interface Props {
  promotions: readonly PromoBanner[];
  /** The title above them. */
  section?: string | null;
  page: AnalyticsContext['page'];
  /** The names of a banner in reports. */
  namesOf?: (promotion: PromoBanner, index: number) => { banner_id?: string; banner_name?: string };
  /** What a press on one does instead of leading to its products. */
  onOpen?: (promotion: PromoBanner) => void;
  /** A picture without an icon has the words in it. */
  hasDrawnWords?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** What banks and others give somebody who buys from the pharmacy, from one edge of the screen to the other. */
export function PromotionsNew({
  promotions,
  section,
  page,
  namesOf = pageNames,
  onOpen = openOffer,
  hasDrawnWords = false,
  style,
}: Props) {
  const { width, height } = useWindowDimensions();
  const [isSeen, setIsSeen] = useState(false);
  const [visible, setVisible] = useState<number[]>([]);
  // A list doesn't accept another function later, so this one is never replaced.
  const [follow] = useState(
    (): OnViewable =>
      ({ viewableItems }) =>
        setVisible(viewableItems.map(({ index }) => index!)),
  );

  useEffect(() => {
    if (!isSeen) return;
    for (const index of visible) {
      const promotion = promotions[index];
      // The list may have had more banners before.
      if (!promotion) continue;
      analyticsCartPromoImpression({
        screen_name: page.screen_name,
        page_type: page.page_type,
        section_name: section,
        coupon_name: promotion.couponCode,
        ...namesOf(promotion, index),
        banner_position: index + 1,
        banner_page_slot: 'middle',
      });
    }
  }, [isSeen, visible]);

  return (
    <InViewPort
      onChange={isInView => isInView && setIsSeen(true)}
      // The lowest part of the window is covered by the tabs.
      parentViewSize={{ width, height: height * 0.8 }}
      style={style}
    >
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        {...overScrollMode}
        data={promotions}
        keyExtractor={(_, index) => `${index}`}
        onViewableItemsChanged={follow}
        contentContainerStyle={styles.row}
        renderItem={({ item }) => (
          <PromotionalOfferV2
            promotion={item}
            isOnly={promotions.length === 1}
            isPictureAlone={hasDrawnWords && !!item.fullImageBanner && !item.iconImage}
            onPress={() => onOpen(item)}
          />
        )}
      />
    </InViewPort>
  );
}

const plain = (text = '') => text.replaceAll('**', '');

interface CardProps {
  promotion: PromoBanner;
  /** It has the whole width, unless that would stretch the words in its picture. */
  isOnly: boolean;
  isPictureAlone: boolean;
  onPress: () => void;
}

function PromotionalOfferV2({ promotion, isOnly, isPictureAlone, onPress }: CardProps) {
  const { title, subTitle, fullImageBanner, iconImage, name } = promotion;
  const looks = Styles(useTokenizedTheme());
  const window = useWindowDimensions();
  const width = isPictureAlone ? WHOLE_WIDTH : WIDTH;
  const rowWidth = window.width - 2 * EDGE;
  const onlyWidth = isPictureAlone ? Math.min(width, rowWidth) : rowWidth;
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={joinLabels(plain(title), plain(subTitle)) || name}
      onPress={onPress}
      heldOpacity={0.8}
      style={[looks.card, { width: isOnly ? onlyWidth : width }]}
    >
      <Graphic
        source={fastly(fullImageBanner, { width, height: HEIGHT })}
        resizeMode={isPictureAlone ? 'stretch' : 'cover'}
        style={StyleSheet.absoluteFill}
      />
      {!isPictureAlone && !!(title || subTitle) && (
        <View style={looks.words}>
          {!!iconImage && (
            <Graphic
              source={fastly(iconImage, { width: 50, height: 50 })}
              style={looks.icon}
              {...renderAutomationIDs(ids.ICON)}
            />
          )}
          <View style={looks.texts}>
            <Text numberOfLines={1} style={looks.title} {...renderAutomationIDs(ids.TITLE)}>
              {plain(title)}
            </Text>
            <Text numberOfLines={2} style={looks.text} {...renderAutomationIDs(ids.TEXT)}>
              {renderBoldText(subTitle, looks.bold)}
            </Text>
          </View>
        </View>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({ row: { gap: 12, paddingHorizontal: EDGE } });

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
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
