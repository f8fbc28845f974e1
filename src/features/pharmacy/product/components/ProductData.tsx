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
import { placeInGallery, slidesOf, type Slide } from '../logic/slides';
import { KeyFacts } from './KeyFacts';
import { PriceAndStock } from './PriceAndStock';
import { ProductPart } from './ProductPart';
import { RatingAndBadge } from './RatingAndBadge';
import { SavedAndBook } from './SavedAndBook';

const { OFFER: offer, MAKER: maker } = ProductAutomationIds.BADGES;
const tagIds = { offer, maker };

interface Props {
  product: ProductDetails;
  /** False while the other pictures are still being read. */
  isWhole: boolean;
  around: AnalyticsContext;
  /** Scrolls to the reviews. */
  onPressRating: () => void;
}

/** What a product looks like, what it is called and what it costs. A press on a picture shows it larger, or plays its film. */
export function ProductData({ product, isWhole, around, onPressRating }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [film, setFilm] = useState<string>();
  // The highlights appear with an animation when their slide is first shown.
  const [hasSeenFacts, setHasSeenFacts] = useState(false);
  const slides = slidesOf(product);
  const pictures = slides.filter(({ isFacts }) => !isFacts);

  const open = ({ videoId }: Slide, index: number) =>
    videoId
      ? setFilm(videoId)
      : navigate('ProductImageGallery', {
          selectedIndex: placeInGallery(slides, index),
          productImages: pictures.map(({ picture, videoId: id }) => ({ url: picture, videoId: id })),
        });

  return (
    <>
      <View>
        <Carousel
          items={slides}
          label={t('ProductPage.pictures')}
          onShow={index => index === 1 && setHasSeenFacts(true)}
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
              {slide.isFacts && <KeyFacts facts={product.highlights} areHere={hasSeenFacts} />}
              {index !== 1 && (
                <>
                  <View style={styles.tags} pointerEvents="none">
                    <ProductTags product={product} ids={tagIds} />
                  </View>
                  <SavedAndBook product={product} around={around} />
                </>
              )}
            </View>
          )}
        />
        {/* Keeps the room of the dots, so that nothing below moves when more pictures come. */}
        {!isWhole && slides.length === 1 && <View style={styles.dots} />}
        {!!film && <YouTubePlayer play videoId={film} onClose={() => setFilm(undefined)} />}
      </View>
      <ProductPart>
        <View style={styles.names}>
          <RatingAndBadge product={product} onPressRating={onPressRating} />
          <Text accessibilityRole="header" style={styles.name}>
            {preventLineBreaks(product.name)}
          </Text>
        </View>
        <PriceAndStock product={product} />
      </ProductPart>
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
