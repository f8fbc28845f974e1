/** In lower case. */
export const DELIVERY_METHOD = { EXPRESS: 'express', FLASH: 'flash' } as const;
