/** Options of the image service. */
interface Options {
  width?: number;
  height?: number;
  [option: string]: unknown;
}

const doubleSize = (name: string, value: unknown) =>
  value && (name === 'width' || name === 'height') ? Number(value) * 2 : value;

/** The URL of an image with these layout options. The requested size is doubled, for high-resolution screens. */
export function fastly(address?: string | null, options: Options = {}) {
  if (!address) return '';
  // A data URL already contains the image, so it isn't requested from the service.
  if (address.startsWith('data:')) return address;
  const query = Object.entries(options)
    .map(([name, value]) =>
      [name, doubleSize(name, value)].map(part => encodeURIComponent(String(part))).join('='),
    )
    .join('&');
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}
