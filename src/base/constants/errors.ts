export const ERROR_ANALYTICS = {
  /** The error code of a request that got no answer. */
  NETWORK_ERR: 'NETWORK_ERR',
  /** The kind of error that reports leave out. */
  NETWORK: 'network',
} as const;

/** The kind of error in analytics reports, by the code of a failed request. */
export const errorType: Record<string | number, string> & { default: string } = {
  [ERROR_ANALYTICS.NETWORK_ERR]: ERROR_ANALYTICS.NETWORK,
  400: 'validation',
  401: 'authentication',
  403: 'authentication',
  404: 'not found',
  409: 'conflict',
  422: 'validation',
  61398: 'session expired',
  default: 'api',
};
