import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { ProgressiveImage } from './ProgressiveImage';
import { getYouTubeLink } from './youTube';
import { YouTubePlayer } from './YouTubePlayer';

/** The fields of a doctor's record that describe the introduction video. */
interface DoctorVideo {
  doctorVideoLinkMobile?: string | null;
  doctorVideoThumbnailForMobile?: {
    videoThumbnailData?: { videoThumbnailAttributes?: { url?: string | null } | null } | null;
  } | null;
}

const { THUMBNAIL_VIDEO, PLAY_VIDEO_ICON } = AutomationIds.DOCTOR_BOOK_APPOINTMENT;

/** Renders the thumbnail and the player of a doctor's introduction video, and says in which section it belongs. */
export function useVideoPlayerUtils(theme: LegacyTheme, doctor?: DoctorVideo | null) {
  const t = useText();
  const styles = VideoPlayerUtilsStyle(theme);
  const [playingVideoId, setPlayingVideoId] = useState<string>();
  const link = doctor?.doctorVideoLinkMobile;
  const thumbnail = doctor?.doctorVideoThumbnailForMobile?.videoThumbnailData?.videoThumbnailAttributes?.url;

  const renderVideoThumbnail = () => (
    <Press
      onPress={() => setPlayingVideoId(getYouTubeLink(link))}
      style={styles.thumbnail}
      accessibilityLabel={t('Video.play')}
      {...renderAutomationIDs(THUMBNAIL_VIDEO)}
    >
      <ProgressiveImage
        source={{ uri: thumbnail }}
        defaultSource={PharmacyImages.EXTRA_LARGE_DEFAULT_LOGO}
        resizeMode="stretch"
        style={styles.picture}
      />
      <View style={styles.middle}>
        <Graphic
          source={PharmacyImages.PLAY_ICON}
          style={styles.play}
          {...renderAutomationIDs(PLAY_VIDEO_ICON)}
        />
      </View>
    </Press>
  );

  const renderVideoPlayer = () =>
    playingVideoId && (
      <YouTubePlayer play videoId={playingVideoId} onClose={() => setPlayingVideoId(undefined)} />
    );

  const shouldRenderVideoThumbnail = (sectionTitle: string) =>
    sectionTitle === 'Introduction' && !!link && !!thumbnail;

  return { renderVideoThumbnail, renderVideoPlayer, shouldRenderVideoThumbnail };
}

const VideoPlayerUtilsStyle = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    thumbnail: { height: 195, marginTop: -8, marginHorizontal: -2, marginBottom: 20 },
    picture: { width: '100%', height: 195, backgroundColor: colors.white },
    middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
    play: { width: 52, height: 52 },
  });
