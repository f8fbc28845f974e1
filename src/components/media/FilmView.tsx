import { WebPage } from '@/platform/webPage';
import { filmPage } from './filmPage';

interface Props {
  url: string;
  onEnd: () => void;
}

/** A film with the controls of the phone's own player. */
export const FilmView = ({ url, onEnd }: Props) => (
  <WebPage
    source={{ html: filmPage(url) }}
    onMessage={onEnd}
    mediaPlaybackRequiresUserAction={false}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    mayLoad={({ url: page }) => page.startsWith('about:')}
    style={{ backgroundColor: 'transparent' }}
  />
);
