import { applicationId } from 'expo-application';
import { WebView } from 'react-native-webview';
import { isPlayerPage, playerAddress } from './youTube';

export interface PlayerViewProps {
  videoId: string;
  /** Whether it begins by itself. */
  play: boolean;
}

/** The player page in the room that is given to it. */
export const PlayerView = ({ videoId, play }: PlayerViewProps) => (
  <WebView
    // The service plays only for pages and applications that say who they are.
    source={{ uri: playerAddress(videoId, play), headers: { Referer: `https://${applicationId}` } }}
    mediaPlaybackRequiresUserAction={!play}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    setSupportMultipleWindows={false}
    // What the page itself loads into frames is judged by the page.
    onShouldStartLoadWithRequest={({ url, mainDocumentURL }) => isPlayerPage(mainDocumentURL ?? url)}
  />
);
