/*
 * Draws a horizontal row of promotion cards and reports the ones that the user has seen.
 * PromotionsNew keeps two facts in state: whether the row has been in view, and which indices the
 * list last called viewable. Its effect reports nothing until the first is true, and then reports
 * at each change of the second. A press goes to onOpen, by default openOffer, which picks a link
 * and hands it to the catalogue. Each card gets its size from the window and from whether its
 * picture stands alone or has words over it.
 */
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
import type { AnalyticsContext } from './analyticsContext';
import { openCatalogueLink } from './openCatalogueLink';

const ids = CartAutomationIds.PROMOTION;

/**
 * The small part of the argument of FlatList's callback that is used here.
 */
type OnViewable = (seen: { viewableItems: { index?: number | null }[] }) => void;

/** The size of the pictures, which contain text. Other proportions would distort it. */
const WIDTH = 352;
const HEIGHT = 90;
const EDGE = 16;

/**
 * With both links undefined, 'online-pharmacy' is opened. An empty link opens nothing, and so does
 * one such as "1234".
 */
export function openOffer({ deepLinkUrl, deepLinkUrlApp = deepLinkUrl }: PromoBanner) {
  const link = deepLinkUrlApp ?? 'online-pharmacy';
  // A link that is only a number is an editor's note.
  if (link && !/^\d+$/.test(link)) openCatalogueLink(link);
}

/**
 * JSON.stringify turns a numeric id into text, so 12 is reported as "12". An id that is already
 * text would get quotation marks around it.
 */
const defaultNames = ({ name, ruleId }: PromoBanner) => ({
  banner_name: name,
  banner_id: JSON.stringify(ruleId),
});

interface Props {
  promotions: readonly PromoBanner[];
  /** The title above the promotions. */
  section?: string | null;
  page: AnalyticsContext['page'];
  /** The names of a promotion in reports. */
  namesOf?: (promotion: PromoBanner, index: number) => { banner_id?: string; banner_name?: string };
  /** Replaces the opening of the promotion's products. */
  onOpen?: (promotion: PromoBanner) => void;
  /** Pictures without an icon contain the text themselves. */
  hasTextInPictures?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Offers of banks and partners to buyers, across the whole width of the screen. */
export function PromotionsNew({
  promotions,
  section,
  page,
  namesOf = defaultNames,
  onOpen = openOffer,
  hasTextInPictures = false,
  style,
}: Props) {
  const { width, height } = useWindowDimensions();
  // Goes from false to true once and stays so, even if the row leaves the screen again.
  const [isSeen, setIsSeen] = useState(false);
  // Positions in promotions, counted from 0. Each callback of the list replaces them all.
  const [visible, setVisible] = useState<number[]>([]);
  // A list doesn't accept another function later, so this one is never replaced.
  const [updateVisible] = useState(
    (): OnViewable =>
      ({ viewableItems }) =>
        setVisible(viewableItems.map(({ index }) => index!)),
  );

  // Either condition may come first: the list can name its viewable items while the row is still
  // below the visible part. Each new set of indices is reported in full, so [0] followed by [0, 1]
  // sends the first banner again. New promotions alone don't start a report.
  useEffect(() => {
    if (!isSeen) return;
    for (const index of visible) {
      const promotion = promotions[index];
      // The list may have had more banners before.
      if (!promotion) continue;
      // Positions in reports count from 1, so index 0 is sent as 1. What namesOf returns is spread
      // after the fields above it and would replace those of the same name.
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
        onViewableItemsChanged={updateVisible}
        contentContainerStyle={styles.row}
        renderItem={({ item }) => (
          <PromotionalOfferV2
            promotion={item}
            isOnly={promotions.length === 1}
            isPictureAlone={hasTextInPictures && !!item.fullImageBanner && !item.iconImage}
            onPress={() => onOpen(item)}
          />
        )}
      />
    </InViewPort>
  );
}

/**
 * Takes the marks for bold text out, so "**10%** off" becomes "10% off". The title and the spoken
 * label need this because only the subtitle goes through renderBoldText.
 */
const withoutAsterisks = (text = '') => text.replaceAll('**', '');

interface CardProps {
  promotion: PromoBanner;
  /**
   * Matters only for a picture that stands alone: without a neighbour to hint at, it may use the
   * window's width less both edges.
   */
  isOnly: boolean;
  isPictureAlone: boolean;
  onPress: () => void;
}

function PromotionalOfferV2({ promotion, isOnly, isPictureAlone, onPress }: CardProps) {
  const { title, subTitle, fullImageBanner, iconImage, name } = promotion;
  const cardStyles = Styles(useTokenizedTheme());
  const window = useWindowDimensions();
  // The beginning of the next promotion stays visible.
  const maxWidth = isPictureAlone ? (isOnly ? window.width - 2 * EDGE : WIDTH) : window.width * 0.87;
  // Never wider than the picture's own size. With words, a window of 390 allows 339.3, which is
  // used. One of 430 allows 374.1, so 352 is used.
  const width = Math.min(WIDTH, maxWidth);
  // With words the height shrinks with the width: 339.3 gives about 86.8. As it is a minimum,
  // large text can still make the card higher.
  const minHeight = isPictureAlone ? HEIGHT : (width * HEIGHT) / WIDTH;
  // The spoken label falls back to the promotion's name if title and subtitle leave nothing to
  // read, as for pictures that contain their text themselves.
  return (
    <Press
      accessibilityRole="link"
      accessibilityLabel={joinLabels(withoutAsterisks(title), withoutAsterisks(subTitle)) || name}
      onPress={onPress}
      pressedOpacity={0.8}
      style={[cardStyles.card, { width, minHeight }]}
    >
      <Graphic
        source={fastly(fullImageBanner, { width: WIDTH, height: HEIGHT })}
        resizeMode="stretch"
        style={StyleSheet.absoluteFill}
      />
      {!isPictureAlone && !!(title || subTitle) && (
        <View style={cardStyles.words}>
          {!!iconImage && (
            <Graphic
              source={fastly(iconImage, { width: 50, height: 50 })}
              style={cardStyles.icon}
              {...renderAutomationIDs(ids.ICON)}
            />
          )}
          <View style={cardStyles.texts}>
            <Text numberOfLines={1} style={cardStyles.title} {...renderAutomationIDs(ids.TITLE)}>
              {withoutAsterisks(title)}
            </Text>
            <Text numberOfLines={2} style={cardStyles.text} {...renderAutomationIDs(ids.TEXT)}>
              {renderBoldText(subTitle, cardStyles.bold)}
            </Text>
          </View>
        </View>
      )}
    </Press>
  );
}

/**
 * The padding is the same EDGE that the card's width subtracts twice. Both must change together.
 */
const styles = StyleSheet.create({ row: { gap: 12, paddingHorizontal: EDGE } });

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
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
