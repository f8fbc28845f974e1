import { View } from 'react-native';
import { legacyTheme } from '@/base/theme/legacy';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { useVideoPlayerUtils } from '@/components/media/useVideoPlayerUtils';
import { VideoPlayer } from '@/components/media/VideoPlayer';
import { YouTubePlayer } from '@/components/media/YouTubePlayer';
import { ZoomView } from '@/components/media/ZoomView';
import { Example } from '../Example';
import { OpenableExample } from '../OpenableExample';
import { samplePhoto } from '../samples';

const picture = { width: 120, height: 120 };
const doctor = {
  doctorVideoLinkMobile: 'https://youtu.be/aB3_-xYz901',
  doctorVideoThumbnailForMobile: { videoThumbnailData: { videoThumbnailAttributes: { url: samplePhoto } } },
};

export default function Media() {
  const { renderVideoThumbnail, renderVideoPlayer } = useVideoPlayerUtils(legacyTheme, doctor);
  return (
    <>
      <Example name="ProgressiveImage">
        <ProgressiveImage source={{ uri: samplePhoto }} style={picture} />
      </Example>
      <Example name="ProgressiveImage without a picture">
        <ProgressiveImage source={{}} style={picture} />
        <ProgressiveImage source={{}} style={{ width: 55, height: 55 }} showSmallDefaultLogo />
      </Example>
      <Example name="ZoomView">
        <View style={[picture, { overflow: 'hidden' }]}>
          <ZoomView>
            <ProgressiveImage source={{ uri: samplePhoto }} style={picture} />
          </ZoomView>
        </View>
      </Example>
      <Example name="Thumbnail of a video">
        {renderVideoThumbnail()}
        {renderVideoPlayer()}
      </Example>
      <OpenableExample name="VideoPlayer">
        {(isOpen, close) => isOpen && <VideoPlayer url="https://example.com/film.mp4" onClose={close} />}
      </OpenableExample>
      <OpenableExample name="YouTubePlayer">
        {(isOpen, close) => isOpen && <YouTubePlayer videoId="aB3_-xYz901" onClose={close} />}
      </OpenableExample>
    </>
  );
}
