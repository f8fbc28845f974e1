/*
 * Loads the videos featured for a package and shows them as a row of portrait thumbnails. Pressing
 * one stores its URL, and while a URL is stored the player is mounted with it; closing the player
 * clears it. Nothing takes up space while the request runs, because the missing data falls back to
 * an empty list.
 */
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { CardRow } from '@/components/carousel/CardRow';
import { Graphic } from '@/components/images/Graphic';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { VideoPlayer } from '@/components/media/VideoPlayer';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getFeaturedVideos } from '../../data/partnerPackages';

/**
 * `useQuery` passes its key on as `chosenId`. The section simply appears once the answer is there,
 * so no loader is requested.
 */
const readVideos = (chosenId: string) =>
  sendRequest(getFeaturedVideos, { params: { filter: 'Package IDs', chosenId }, showLoader: false });

/** Videos about one of the partner's packages. Hidden if there are none. */
export function PartnerVideos({ packageId }: { packageId: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { width } = useWindowDimensions();
  const { title, videos = [] } = useQuery(packageId, readVideos).data ?? {};
  const [playingUrl, setPlayingUrl] = useState<string>();
  // Later code relies on this filter: `keyExtractor` asserts that `url` is set, and an empty URL
  // would leave the player closed after a press.
  const playableVideos = videos.filter(({ url }) => url);
  // Must stay below the hooks, since React needs the same ones in each render. In a window 400
  // wide, several videos get cards of 300 by 533, which leaves room for part of the next one; a
  // single video gets 368 by 533, its width being the window less 32.
  if (!playableVideos.length) return null;
  // The videos are in portrait format.
  const size = {
    width: playableVideos.length > 1 ? width * 0.75 : width - 32,
    height: (width * 0.75 * 16) / 9,
  };
  return (
    <View style={styles.section}>
      {!!title && (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      )}
      <CardRow
        hasLinks
        data={playableVideos}
        keyExtractor={({ url }) => url!}
        renderItem={({ item: { url, thumbnail } }) => (
          <Press accessibilityLabel={t('Video.play')} onPress={() => setPlayingUrl(url)} style={size}>
            <ProgressiveImage
              source={{ uri: fastly(thumbnail, { height: 400 }) }}
              resizeMode="cover"
              style={styles.picture}
            />
            <View style={styles.middle}>
              <Graphic source={PharmacyImages.PLAY_ICON} style={styles.play} />
            </View>
          </Press>
        )}
      />
      {playingUrl && <VideoPlayer url={playingUrl} onClose={() => setPlayingUrl(undefined)} />}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.subhead_bold, paddingHorizontal: 16, color: text.text_heading },
    picture: { width: '100%', height: '100%', borderRadius: 8 },
    middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    play: { width: 52, height: 52 },
  });
