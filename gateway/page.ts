import type { LocalizedText } from './refusals.ts';

const style = `
  body { font: 16px/1.6 system-ui, sans-serif; margin: 0 auto; max-width: 640px; padding: 24px; color: #1e1e1e }
  h1 { font-size: 22px; line-height: 1.3 }
  a { display: block; padding: 12px 16px; margin-top: 12px; border: 1px solid #d9d9d9; border-radius: 12px;
    color: inherit; text-decoration: none }`;

/** A small web page of the gateway, in one language. */
export function page(translate: (text: LocalizedText) => string, title: string, content: string) {
  const html = `<!doctype html>
<html lang="${translate({ en: 'en', ar: 'ar' })}" dir="${translate({ en: 'ltr', ar: 'rtl' })}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${style}</style>
<h1>${title}</h1>
${content}</html>`;
  return new Response(html, { headers: { 'content-type': 'text/html; charset=utf-8' } });
}

/** The page to which a payment page returns. The app recognises its URL; in a browser's frame, the page sends the URL to the app. */
export const callbackPage = (translate: (text: LocalizedText) => string) =>
  page(
    translate,
    translate({ en: 'One moment, please', ar: 'لحظة من فضلك' }),
    '<script>parent.postMessage({ visited: location.href }, "*")</script>',
  );
