/** Decodes Base64. */
export const decodeBase64 = (data: string) => Uint8Array.from(atob(data), letter => letter.charCodeAt(0));
