export const ERROR_ANALYTICS = {
  /** The error code of a request without an answer. */
  NETWORK_ERR: 'NETWORK_ERR',
  /** The type of errors that aren't reported. */
  NETWORK: 'network',
} as const;

/** The types of errors in analytics reports, by the error code of the request. */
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
