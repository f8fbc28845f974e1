import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { TabList } from '@/components/choices/TabList';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { YouTubePlayer } from '@/components/media/YouTubePlayer';
import { ZoomView } from '@/components/media/ZoomView';
import { Screen } from '@/components/screen/Screen';

/** The pictures of a product on the full screen, with zoom. */
export function ProductImageGallery({ route: { params } }: ScreenProps<'ProductImageGallery'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { productImages: images = [], selectedIndex = 0 } = params ?? {};
  const [currentIndex, setCurrentIndex] = useState(selectedIndex);
  const [videoToPlay, setVideoToPlay] = useState<string>();
  const currentImage = images[currentIndex];
  const getLabel = (index: number) => t('Carousel.place', { at: index + 1, count: images.length });
  const getSource = (url: string) => ({ uri: fastly(url, { height: 500 }) });

  return (
    <Screen
      scrolls={false}
      header={
        <WithIconsContainer
          title={t('ProductPage.pictures')}
          backIcon={CommonImages.CLOSE_GREY}
          handleNavigation={goBackOrHome}
        />
      }
    >
      <View style={styles.viewer}>
        {currentImage && (
          <ZoomView
            key={currentIndex}
            canZoom={!currentImage.videoId}
            onSwipe={step => images[currentIndex + step] && setCurrentIndex(currentIndex + step)}
            onTap={() => setVideoToPlay(currentImage.videoId)}
          >
            <ProgressiveImage
              source={getSource(currentImage.url)}
              defaultSource={PharmacyImages.EXTRA_LARGE_DEFAULT_LOGO}
              style={styles.picture}
            />
          </ZoomView>
        )}
        {!!currentImage?.videoId && (
          <View pointerEvents="box-none" style={styles.play}>
            <Press accessibilityLabel={t('Video.play')} onPress={() => setVideoToPlay(currentImage.videoId)}>
              <Graphic source={PharmacyImages.PLAY_ICON} style={styles.playIcon} />
            </Press>
          </View>
        )}
      </View>
      <View aria-hidden style={styles.marks}>
        {images.map((_, index) => (
          <View key={index} style={[styles.mark, index === currentIndex && styles.markHere]} />
        ))}
      </View>
      <View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false}>
          <TabList style={styles.strip}>
            {images.map(({ url }, index) => (
              <Press
                key={index}
                accessibilityRole="tab"
                accessibilityLabel={getLabel(index)}
                aria-selected={index === currentIndex}
                onPress={() => setCurrentIndex(index)}
                style={[styles.thumb, index === currentIndex && styles.thumbHere]}
              >
                <ProgressiveImage source={getSource(url)} showSmallDefaultLogo style={styles.small} />
              </Press>
            ))}
          </TabList>
        </ScrollView>
      </View>
      {!!videoToPlay && <YouTubePlayer videoId={videoToPlay} onClose={() => setVideoToPlay(undefined)} />}
    </Screen>
  );
}

const Styles = ({ border, colors, surface }: TokenizedTheme) =>
  StyleSheet.create({
    viewer: { flex: 1, overflow: 'hidden' },
    picture: { flex: 1, width: '100%' },
    play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    playIcon: { width: 52, height: 52 },
    marks: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 16 },
    mark: { width: 9, height: 2, backgroundColor: colors.neutral_300 },
    markHere: { width: 20, backgroundColor: surface.surface_primary },
    strip: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
    thumb: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    thumbHere: { borderColor: border.border_information },
    small: { width: 80, height: 80 },
  });
