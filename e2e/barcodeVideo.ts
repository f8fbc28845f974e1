import { writeFileSync } from 'node:fs';

/** The seven stripes of each digit on the right half of a code; those of the left half come from them. */
const right = '1110010 1100110 1101100 1000010 1011100 1001110 1010000 1000100 1001000 1110100'.split(' ');
const turned = right.map(stripes => [...stripes].reverse().join(''));
const inverse = right.map(stripes => stripes.replace(/./g, stripe => `${1 - Number(stripe)}`));

/** The first digit has no stripes of its own: it says which digits of the left half are turned. */
const turns = '000000 001011 001101 001110 010011 011001 011100 010101 010110 011010'.split(' ');

function stripesOf(code: string) {
  const [first = 0, ...digits] = [...code].map(Number);
  const left = digits
    .slice(0, 6)
    .map((digit, place) => (turns[first]![place] === '1' ? turned : inverse)[digit]);
  return `101${left.join('')}01010${digits
    .slice(6)
    .map(digit => right[digit])
    .join('')}101`;
}

const [WIDTH, HEIGHT, STRIPE] = [640, 480, 4];

/** Writes what a camera sees that is held before a pack with this code. */
export function filmOf(code: string, file: string) {
  const stripes = stripesOf(code);
  const start = (WIDTH - stripes.length * STRIPE) / 2;
  const light = Buffer.alloc(WIDTH * HEIGHT, 235);
  for (let line = 140; line < 340; line++)
    [...stripes].forEach((stripe, place) => {
      const from = line * WIDTH + start + place * STRIPE;
      if (stripe === '1') light.fill(16, from, from + STRIPE);
    });
  const picture = Buffer.concat([Buffer.from('FRAME\n'), light, Buffer.alloc((WIDTH * HEIGHT) / 2, 128)]);
  const head = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`);
  writeFileSync(file, Buffer.concat([head, picture, picture]));
}
