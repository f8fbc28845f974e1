/** The types of files that the services accept. */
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

/** The first bytes of the files that a browser may display. */
const fileSignatures: readonly [RegExp, string][] = [
  [/^%PDF-/, 'pdf'],
  [/^\xff\xd8\xff/, 'jpeg'],
  [/^\x89PNG\r\n/, 'png'],
  [/^GIF8/, 'gif'],
  [/^RIFF....WEBP/s, 'webp'],
];

/**
 * Answers with a file that a user has uploaded, in Base64. Browsers must not open it as a web page, whatever its name is:
 * such a page would belong to the app's own address and could read its sessions. `defaultType` is the type for files that can
 * only be downloaded.
 */
export function answerWithFile(data: string, defaultType = 'application/octet-stream') {
  const file = Buffer.from(data, 'base64');
  const firstBytes = file.toString('latin1', 0, 12);
  const kind = fileSignatures.find(([signature]) => signature.test(firstBytes))?.[1];
  const headers = {
    'content-type': contentTypes[kind ?? ''] ?? defaultType,
    'x-content-type-options': 'nosniff',
  };
  return new Response(file, { headers });
}
