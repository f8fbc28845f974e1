/** The first names in a URL's path, which identify a service. Later ones can be a person's id or a medicine's name. */
export function getServicePath(url: string) {
  const path = url.replace(/^\w+:\/\/[^/?#]*/, '');
  const names = path.split(/[?#]/, 1)[0]!.split('/').slice(1, 4);
  return names.filter(name => !/\d{2}|%/.test(name)).join('/');
}
