interface Options {
  headers: Record<string, string>;
}

/** Phones keep answers without caching headers, and repeat them. With this header they neither read nor store any. */
export const withoutCache = <Request extends Options>(options: Request): Request => ({
  ...options,
  headers: { ...options.headers, 'Cache-Control': 'no-cache, no-store' },
});
