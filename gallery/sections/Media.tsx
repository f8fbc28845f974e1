import { FilmPlayer } from '@/components/media/FilmPlayer';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { useVideoPlayerUtils } from '@/components/media/useVideoPlayerUtils';
import { YouTubePlayer } from '@/components/media/YouTubePlayer';
import { legacyTheme } from '@/base/theme/legacy';
import { Opener } from '../Opener';
import { photo } from '../samples';
import { Specimen } from '../Specimen';

const picture = { width: 120, height: 120 };
const doctor = {
  doctorVideoLinkMobile: 'https://youtu.be/aB3_-xYz901',
  doctorVideoThumbnailForMobile: { videoThumbnailData: { videoThumbnailAttributes: { url: photo } } },
};

export default function Media() {
  const { renderVideoThumbnail, renderVideoPlayer } = useVideoPlayerUtils(legacyTheme, doctor);
  return (
    <>
      <Specimen name="ProgressiveImage">
        <ProgressiveImage source={{ uri: photo }} style={picture} />
      </Specimen>
      <Specimen name="ProgressiveImage without a picture">
        <ProgressiveImage source={{}} style={picture} />
        <ProgressiveImage source={{}} style={{ width: 55, height: 55 }} showSmallDefaultLogo />
      </Specimen>
      <Specimen name="Thumbnail of a video">
        {renderVideoThumbnail()}
        {renderVideoPlayer()}
      </Specimen>
      <Opener name="FilmPlayer">
        {(isOpen, close) => isOpen && <FilmPlayer url="https://example.com/film.mp4" onClose={close} />}
      </Opener>
      <Opener name="YouTubePlayer">
        {(isOpen, close) => isOpen && <YouTubePlayer videoId="aB3_-xYz901" onClose={close} />}
      </Opener>
    </>
  );
}
