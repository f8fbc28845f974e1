/** Adds the app's language to an address that has none: web views request pages in the language of the phone. */
export function addLanguage(address: string, language: string) {
  if (/[?&]language=/.test(address)) return address;
  const [page = '', ...fragment] = address.split('#');
  return [`${page}${page.includes('?') ? '&' : '?'}language=${language}`, ...fragment].join('#');
}
