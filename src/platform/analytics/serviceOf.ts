/** The beginning of an address's path names a service. What follows can be somebody's id, or the name of a medicine. */
export function serviceOf(address: string) {
  const path = address.replace(/^\w+:\/\/[^/?#]*/, '');
  const names = path.split(/[?#]/, 1)[0]!.split('/').slice(1, 4);
  return names.filter(name => !/\d{2}|%/.test(name)).join('/');
}
