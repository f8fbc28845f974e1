import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Press } from '@/components/buttons/Press';
import { Carousel } from '@/components/carousel/Carousel';
import { Graphic } from '@/components/images/Graphic';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { YouTubePlayer } from '@/components/media/YouTubePlayer';
import { ProductTags } from '../../components/ProductFacts';
import type { ProductDetails } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { toGalleryIndex, getSlides, type Slide } from '../logic/slides';
import { KeyFacts } from './KeyFacts';
import { PriceAndStock } from './PriceAndStock';
import { ProductPageSection } from './ProductPageSection';
import { RatingAndBadge } from './RatingAndBadge';
import { SavedAndBook } from './SavedAndBook';

const { OFFER: offer, MAKER: maker } = ProductAutomationIds.BADGES;
const tagIds = { offer, maker };

interface Props {
  product: ProductDetails;
  /** False while the other pictures are still loading. */
  isLoaded: boolean;
  analyticsContext: AnalyticsContext;
  /** Scrolls to the reviews. */
  onPressRating: () => void;
}

/** The pictures of a product, its name and its price. A press on a picture opens the gallery, or plays the video. */
export function ProductData({ product, isLoaded, analyticsContext, onPressRating }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [videoToPlay, setVideoToPlay] = useState<string>();
  // The highlights appear with an animation when their slide is shown for the first time.
  const [areHighlightsVisible, setAreHighlightsVisible] = useState(false);
  const slides = getSlides(product);
  const pictures = slides.filter(({ hasHighlights }) => !hasHighlights);

  const open = ({ videoId }: Slide, index: number) =>
    videoId
      ? setVideoToPlay(videoId)
      : navigate('ProductImageGallery', {
          selectedIndex: toGalleryIndex(slides, index),
          productImages: pictures.map(({ picture, videoId: id }) => ({ url: picture, videoId: id })),
        });

  return (
    <>
      <View>
        <Carousel
          items={slides}
          label={t('ProductPage.pictures')}
          onShow={index => index === 1 && setAreHighlightsVisible(true)}
          renderSlide={(slide, index) => (
            <View style={styles.slide}>
              <Press
                accessibilityLabel={t(slide.videoId ? 'Video.play' : 'ProductPage.enlarge')}
                itemName={`${index + 1}`}
                disabled={!slide.picture}
                onPress={() => open(slide, index)}
                style={styles.press}
              >
                <ProgressiveImage
                  source={{ uri: fastly(slide.picture, { height: 500 }) }}
                  defaultSource={PharmacyImages.EXTRA_LARGE_DEFAULT_LOGO}
                  style={styles.picture}
                />
                {!!slide.videoId && <Graphic source={PharmacyImages.PLAY_ICON} style={styles.play} />}
              </Press>
              {slide.hasHighlights && (
                <KeyFacts facts={product.highlights} isVisible={areHighlightsVisible} />
              )}
              {index !== 1 && (
                <>
                  <View style={styles.tags} pointerEvents="none">
                    <ProductTags product={product} ids={tagIds} />
                  </View>
                  <SavedAndBook product={product} analyticsContext={analyticsContext} />
                </>
              )}
            </View>
          )}
        />
        {/* Reserves the space of the dots, so that the content below doesn't move when more pictures appear. */}
        {!isLoaded && slides.length === 1 && <View style={styles.dots} />}
        {!!videoToPlay && (
          <YouTubePlayer play videoId={videoToPlay} onClose={() => setVideoToPlay(undefined)} />
        )}
      </View>
      <ProductPageSection>
        <View style={styles.names}>
          <RatingAndBadge product={product} onPressRating={onPressRating} />
          <Text accessibilityRole="header" style={styles.name}>
            {preventLineBreaks(product.name)}
          </Text>
        </View>
        <PriceAndStock product={product} />
      </ProductPageSection>
    </>
  );
}

const HEIGHT = 280;

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    slide: { height: HEIGHT, backgroundColor: surface.surface_card },
    press: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    picture: { width: '100%', height: HEIGHT },
    play: { position: 'absolute', width: 52, height: 52 },
    dots: { height: 44 },
    tags: { position: 'absolute', top: 16, start: 16, gap: 8 },
    names: { gap: 4 },
    name: { ...typography.headline_bold, color: text.text_heading },
  });
