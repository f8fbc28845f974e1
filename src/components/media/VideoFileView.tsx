import { WebPage } from '@/platform/webPage';
import { createVideoPage } from './createVideoPage';

interface Props {
  url: string;
  onEnd: () => void;
}

/** A video file, with the controls of the phone's own player. */
export const VideoFileView = ({ url, onEnd }: Props) => (
  <WebPage
    source={{ html: createVideoPage(url) }}
    onMessage={onEnd}
    mediaPlaybackRequiresUserAction={false}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    mayLoad={({ url: page }) => page.startsWith('about:')}
    style={{ backgroundColor: 'transparent' }}
  />
);
