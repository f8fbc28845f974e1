import { applicationId } from 'expo-application';
import { WebView } from 'react-native-webview';
import { isPlayerPage, playerAddress, type Playback } from './youTube';

/** The player page in the room that is given to it. */
export const PlayerView = (playback: Playback) => (
  <WebView
    // The service plays only for pages and applications that say who they are.
    source={{ uri: playerAddress(playback), headers: { Referer: `https://${applicationId}` } }}
    mediaPlaybackRequiresUserAction={!playback.play}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    setSupportMultipleWindows={false}
    // What the page itself loads into frames is judged by the page.
    onShouldStartLoadWithRequest={({ url, isTopFrame, mainDocumentURL }) =>
      isPlayerPage((!isTopFrame && mainDocumentURL) || url)
    }
  />
);
