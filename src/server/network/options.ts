import { processValues } from '@/base/store/singletons/processValues';

/** The options of a request beside its URL. */
export interface RequestOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: unknown;
  isMultipartRequest?: boolean;
}

/**
 * Returns a copy with one more header. Without a value the header is left out: some networks would send "undefined".
 */
const withHeader = (options: RequestOptions, name: string, value?: string): RequestOptions => ({
  ...options,
  headers: value ? { ...options.headers, [name]: value } : { ...options.headers },
});

export const enhanceWithToken = (options: RequestOptions, token?: string) =>
  withHeader(options, 'Authorization', token && `Bearer ${token}`);

export const enhanceWithGuestToken = (options: RequestOptions, token?: string) =>
  withHeader(options, 'Authorization', token && `guest-token ${token}`);

export const enhanceWithDeviceId = (options: RequestOptions, deviceId?: string) =>
  withHeader(options, 'deviceId', deviceId);

/** Tells the server whose homecare cart is meant: the user's, or that of the guest on this phone. */
export const enhanceWithSesionIdAndUserId = (options: RequestOptions, userId?: string) =>
  withHeader(withHeader(options, 'x-session-id', processValues.deviceID), 'x-user-id', userId);
