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
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { YouTubePlayer } from '@/components/media/YouTubePlayer';
import { Screen } from '@/components/screen/Screen';
import { ZoomView } from '../components/ZoomView';

/** A product's pictures as large as the screen, to look at them from nearby. */
export function ProductImageGallery({ route: { params } }: ScreenProps<'ProductImageGallery'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { productImages: images = [], selectedIndex = 0 } = params ?? {};
  const [at, setAt] = useState(selectedIndex);
  const [film, setFilm] = useState<string>();
  const shown = images[at];
  const place = (index: number) => t('Carousel.place', { at: index + 1, count: images.length });
  const picture = (url: string) => ({ uri: fastly(url, { height: 500 }) });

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
        {shown && (
          <ZoomView
            key={at}
            canZoom={!shown.videoId}
            onSwipe={step => images[at + step] && setAt(at + step)}
            onTap={() => setFilm(shown.videoId)}
          >
            <ProgressiveImage
              source={picture(shown.url)}
              defaultSource={PharmacyImages.EXTRA_LARGE_DEFAULT_LOGO}
              style={styles.picture}
            />
          </ZoomView>
        )}
        {!!shown?.videoId && (
          <View pointerEvents="box-none" style={styles.play}>
            <Press accessibilityLabel={t('Video.play')} onPress={() => setFilm(shown.videoId)}>
              <Graphic source={PharmacyImages.PLAY_ICON} style={styles.playIcon} />
            </Press>
          </View>
        )}
      </View>
      <View aria-hidden style={styles.marks}>
        {images.map((_, index) => (
          <View key={index} style={[styles.mark, index === at && styles.markHere]} />
        ))}
      </View>
      <View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
          {images.map(({ url }, index) => (
            <Press
              key={index}
              accessibilityRole="tab"
              accessibilityLabel={place(index)}
              aria-selected={index === at}
              onPress={() => setAt(index)}
              style={[styles.thumb, index === at && styles.thumbHere]}
            >
              <ProgressiveImage source={picture(url)} showSmallDefaultLogo style={styles.small} />
            </Press>
          ))}
        </ScrollView>
      </View>
      {!!film && <YouTubePlayer videoId={film} onClose={() => setFilm(undefined)} />}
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
    strip: { gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
    thumb: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    thumbHere: { borderColor: border.border_information },
    small: { width: 80, height: 80 },
  });
