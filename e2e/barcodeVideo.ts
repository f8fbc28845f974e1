import { writeFileSync } from 'node:fs';

/** The seven stripes of each digit in the right half of a barcode. The left half uses variants of them. */
const rightStripes = '1110010 1100110 1101100 1000010 1011100 1001110 1010000 1000100 1001000 1110100'.split(
  ' ',
);
const reversedStripes = rightStripes.map(stripes => [...stripes].reverse().join(''));
const invertedStripes = rightStripes.map(stripes => stripes.replace(/./g, stripe => `${1 - Number(stripe)}`));

/** The first digit has no stripes of its own: it determines which digits of the left half are reversed. */
const leftPatterns = '000000 001011 001101 001110 010011 011001 011100 010101 010110 011010'.split(' ');

function encodeBarcode(code: string) {
  const [first = 0, ...digits] = [...code].map(Number);
  const left = digits
    .slice(0, 6)
    .map((digit, index) => (leftPatterns[first]![index] === '1' ? reversedStripes : invertedStripes)[digit]);
  return `101${left.join('')}01010${digits
    .slice(6)
    .map(digit => rightStripes[digit])
    .join('')}101`;
}

const [WIDTH, HEIGHT, STRIPE] = [640, 480, 4];

/** Writes the video of a camera that films this barcode. */
export function writeBarcodeVideo(code: string, file: string) {
  const stripes = encodeBarcode(code);
  const start = (WIDTH - stripes.length * STRIPE) / 2;
  const brightness = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (let line = 140; line < 340; line++)
    [...stripes].forEach((stripe, index) => {
      const from = line * WIDTH + start + index * STRIPE;
      if (stripe === '1') brightness.fill(16, from, from + STRIPE);
    });
  const frame = Buffer.concat([Buffer.from('FRAME\n'), brightness, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)]);
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`);
  writeFileSync(file, Buffer.concat([head, frame, frame]));
}
