/** A web view asks for pages in the language of the phone. So the address names ours, unless it names one itself. */
export function inLanguage(address: string, language: string) {
  if (/[?&]language=/.test(address)) return address;
  const [page = '', ...place] = address.split('#');
  return [`${page}${page.includes('?') ? '&' : '?'}language=${language}`, ...place].join('#');
}
