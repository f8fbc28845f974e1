const entities: Record<string, string> = { '&': '&amp;', '"': '&quot;', '<': '&lt;' };

/** An HTML page that contains only a video, and sends a message at its end. The address comes from a server. */
export const createVideoPage = (address: string) => `<!doctype html>
<meta name="viewport" content="width=device-width">
<style>html, body, video { width: 100%; height: 100%; margin: 0 }</style>
<video src="${address.replace(/[&"<]/g, character => entities[character]!)}" controls autoplay playsinline
  onended="ReactNativeWebView.postMessage('')"></video>`;
