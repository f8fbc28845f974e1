const marks: Record<string, string> = { '&': '&amp;', '"': '&quot;', '<': '&lt;' };

/** A page that holds nothing but a film, and says when it is over. Its address comes from outside. */
export const filmPage = (address: string) => `<!doctype html>
<meta name="viewport" content="width=device-width">
<style>html, body, video { width: 100%; height: 100%; margin: 0 }</style>
<video src="${address.replace(/[&"<]/g, mark => marks[mark]!)}" controls autoplay playsinline
  onended="ReactNativeWebView.postMessage('')"></video>`;
