import type { Words } from './refusals.ts';

const style = `
  body { font: 16px/1.6 system-ui, sans-serif; margin: 0 auto; max-width: 640px; padding: 24px; color: #1e1e1e }
  h1 { font-size: 22px; line-height: 1.3 }
  a { display: block; padding: 12px 16px; margin-top: 12px; border: 1px solid #d9d9d9; border-radius: 12px;
    color: inherit; text-decoration: none }`;

/** A small page of the gateway's own, in one language. */
export function page(say: (words: Words) => string, title: string, content: string) {
  const html = `<!doctype html>
<html lang="${say({ en: 'en', ar: 'ar' })}" dir="${say({ en: 'ltr', ar: 'rtl' })}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${style}</style>
<h1>${title}</h1>
${content}</html>`;
  return new Response(html, { headers: { 'content-type': 'text/html; charset=utf-8' } });
}

/** Where a payment page leads afterwards. The application sees the address, or in a browser's frame is told of it. */
export const callbackPage = (say: (words: Words) => string) =>
  page(
    say,
    say({ en: 'One moment, please', ar: 'لحظة من فضلك' }),
    '<script>parent.postMessage({ visited: location.href }, "*")</script>',
  );
