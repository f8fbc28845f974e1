/** The files that the services take. */
export const contentTypes: Record<string, string | undefined> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
};

/** How a file begins, for those that a browser may show. */
const beginnings: readonly [RegExp, string][] = [
  [/^%PDF-/, 'pdf'],
  [/^\xff\xd8\xff/, 'jpeg'],
  [/^\x89PNG\r\n/, 'png'],
  [/^GIF8/, 'gif'],
  [/^RIFF....WEBP/s, 'webp'],
];

/**
 * Answers with what somebody has sent, in Base64. Whatever they call it, no browser opens it as a page: that page would
 * belong to the application, and could read its sessions. `otherwise` is the type of what can only be downloaded.
 */
export function sentFile(data: string, otherwise = 'application/octet-stream') {
  const file = Buffer.from(data, 'base64');
  const start = file.toString('latin1', 0, 12);
  const kind = beginnings.find(([beginning]) => beginning.test(start))?.[1];
  const headers = {
    'content-type': contentTypes[kind ?? ''] ?? otherwise,
    'x-content-type-options': 'nosniff',
  };
  return new Response(file, { headers });
}
