/** Browsers have an option for this. Each service would have to allow the header that phones send. */
export const withoutCache = <Request extends object>(options: Request) => ({
  ...options,
  cache: 'no-store' as const,
});
