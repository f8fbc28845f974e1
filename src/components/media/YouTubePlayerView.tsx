import { applicationId } from 'expo-application';
import { WebView } from 'react-native-webview';
import { isPlayerPage, getPlayerUrl, type Playback } from './youTube';

/** The YouTube player, as large as its parent. */
export const YouTubePlayerView = (playback: Playback) => (
  <WebView
    // YouTube plays videos only for pages and apps that identify themselves.
    source={{ uri: getPlayerUrl(playback), headers: { Referer: `https://${applicationId}` } }}
    mediaPlaybackRequiresUserAction={!playback.play}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    setSupportMultipleWindows={false}
    // The page itself decides what it loads into frames.
    onShouldStartLoadWithRequest={({ url, isTopFrame, mainDocumentURL }) =>
      isPlayerPage((!isTopFrame && mainDocumentURL) || url)
    }
  />
);
