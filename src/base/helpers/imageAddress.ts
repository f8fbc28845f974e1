/** How the image service is to hand out a picture; other options are its own. */
interface Options {
  width?: number;
  height?: number;
  [option: string]: unknown;
}

const doubled = (name: string, value: unknown) =>
  value && (name === 'width' || name === 'height') ? Number(value) * 2 : value;

/** The address of a picture in the size at which it is laid out; it comes twice as large, for fine screens. */
export function fastly(address?: string | null, options: Options = {}) {
  if (!address) return '';
  // The picture itself, which no service hands out.
  if (address.startsWith('data:')) return address;
  const query = Object.entries(options)
    .map(([name, value]) =>
      [name, doubled(name, value)].map(part => encodeURIComponent(String(part))).join('='),
    )
    .join('&');
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}
