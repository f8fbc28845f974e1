import { createVideoPage } from './createVideoPage';

it('a video address can’t add any HTML to the page', () => {
  const page = createVideoPage('https://films.example/a.mp4?b=1&c="><script>steal()</script>');
  expect(page).not.toContain('<script');
  expect(page).toContain('src="https://films.example/a.mp4?b=1&amp;c=&quot;>&lt;script>');
});
