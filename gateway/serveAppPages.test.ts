import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { createGateway } from './gateway';

const script = 'scripts/index-0123456789abcdef0123456789abcdef.js';
const folder = mkdtempSync(join(tmpdir(), 'pages-'));
mkdirSync(join(folder, 'scripts'));
writeFileSync(join(folder, 'index.html'), '<title>Pellio</title>');
writeFileSync(join(folder, script), 'start();'.repeat(500));
afterAll(() => rmSync(folder, { recursive: true }));

const gateway = createGateway({ pages: folder });
const visit = (path: string, headers: Record<string, string> = { accept: 'text/html' }) =>
  gateway.fetch(new Request(`http://gateway/${path}`, { headers }));

test('scripts are compressed and requested only once, the page is checked each time', async () => {
  const answer = await visit(script, { 'accept-encoding': 'gzip, br' });
  const bytes = Buffer.from(await answer.arrayBuffer());
  expect(bytes.length).toBeLessThan(100);
  expect(brotliDecompressSync(bytes).toString()).toBe('start();'.repeat(500));
  expect(answer.headers.get('cache-control')).toContain('immutable');

  const page = await visit('');
  expect(page.headers.get('cache-control')).toBe('no-cache');
  const tag = page.headers.get('etag')!;
  expect((await visit('', { 'if-none-match': tag })).status).toBe(304);
  writeFileSync(join(folder, 'index.html'), '<title>A newer Pellio</title>');
  expect((await visit('', { 'if-none-match': tag })).status).toBe(200);
});

test('the app opens at all URLs except those of the services', async () => {
  writeFileSync(join(folder, 'signed-in.html'), 'Close this window');
  expect(await (await visit('signed-in?code=1')).text()).toBe('Close this window');
  expect(await (await visit('reset-password?tokenId=1')).text()).toContain('Pellio');
  expect((await visit('scripts/gone.js', { accept: '*/*' })).status).toBe(404);
  expect((await visit('ae/api/user-common-service/v1/countries')).headers.get('content-type')).toContain(
    'json',
  );
});

test('a page of the website has the language of its URL, whatever the language of the phone is', async () => {
  const title = async (address: string, language: string) =>
    /<h1>(.*)<\/h1>/.exec(await (await visit(address, { 'accept-language': language })).text())?.[1];
  expect(await title('website/ae/home-delivery?language=ar', 'en')).toBe('التوصيل إلى باب منزلك');
  expect(await title('website/ae/home-delivery', 'en')).toBe('Delivered to your door');
});
