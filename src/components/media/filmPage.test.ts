import { filmPage } from './filmPage';

it('keeps whatever stands in the address inside it', () => {
  const page = filmPage('https://films.example/a.mp4?b=1&c="><script>steal()</script>');
  expect(page).not.toContain('<script');
  expect(page).toContain('src="https://films.example/a.mp4?b=1&amp;c=&quot;>&lt;script>');
});
