/** The content of a file that has come in Base64. */
export const bytesOf = (data: string) => Uint8Array.from(atob(data), letter => letter.charCodeAt(0));
