/** A PDF file with a single page of these lines, which can only contain Latin letters. */
export function createPdf(lines: string[]) {
  // Brackets delimit a text in PDF, so they and backslashes are escaped: "a(b)" becomes "a\(b\)".
  const text = lines.map(line => `(${line.replace(/[\\()]/g, '\\$&')}) Tj T*`).join('\n');
  const drawing = `BT /F 16 Tf 26 TL 60 770 Td\n${text}\nET`;
  // The order matters: the first part is object 1, and references such as "2 0 R" count on it.
  const parts = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${drawing.length}>>stream\n${drawing}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let file = '%PDF-1.4\n';
  let offsets = '0000000000 65535 f \n';
  for (const [index, part] of parts.entries()) {
    // Notes where the object starts, so this must precede appending it. Offsets count characters,
    // which equal bytes only for plain ASCII.
    offsets += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj${part}endobj\n`;
  }
  const size = parts.length + 1;
  return `${file}xref\n0 ${size}\n${offsets}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
}
