// Generates many features, to measure how the start changes when the app grows.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { root } from '../run.mjs';
import { writeTexts } from '../texts.mjs';

const FEATURES = 60;
/**
 * These count per feature, so 60 features make 300 routes, 600 requests and 2400 texts in each
 * language.
 */
const [SCREENS, REQUESTS, TEXTS] = [5, 10, 40];

const repeatLines = (count, line) => Array.from({ length: count }, (_, index) => line(index)).join('\n');

/**
 * Only the keys differ: feature 7 gets `Made7.row0` to `Made7.row39`, all with the same text.
 */
const createTexts = (feature, text) =>
  JSON.stringify(
    Object.fromEntries(Array.from({ length: TEXTS }, (_, row) => [`Made${feature}.row${row}`, text])),
  );

/**
 * The keys are paths within the feature's folder. All routes of a feature import the same
 * `Made.tsx`, which uses only row 0 of the requests and texts.
 */
const createFiles = feature => ({
  'texts/en.json': createTexts(feature, 'Your appointment has been moved to another day'),
  'texts/ar.json': createTexts(feature, 'نُقل موعدك إلى يوم آخر'),
  'data.ts': `
import { defineRequests } from '@/server/network/defineRequests';
import { get } from '@/server/network/send';
export const made = defineRequests('velmocore', {
${repeatLines(REQUESTS, row => {
  const name = `${feature}_${row}`;
  return `  row${row}: { command: 'MADE_${name}', signal: 'MADE_${name}_API', slot: 'made${name}', send: (id: string) => get('made/' + id) },`;
})}
});`,
  'Made.tsx': `
import { Text } from 'react-native';
import { sendRequest } from '@/server/network/sendRequest';
import { useText } from '@/base/texts/text';
import { made } from './data';
export const Made = () => <Text onPress={() => sendRequest(made.commands.row0, { params: '' })}>{useText()('Made${feature}.row0')}</Text>;`,
  'routes.ts': `
export const made${feature} = [
${repeatLines(SCREENS, row => `  { name: 'Made${feature}_${row}', screen: async () => (await import('./Made')).Made },`)}
];`,
});

/**
 * Writes the generated features, and copies of the lists that contain them, into a folder whose files replace those of
 * the source.
 */
export function grow(folder) {
  const write = (path, text) => {
    const file = join(root, folder, path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, text);
  };
  /** Copies a list of the start, and adds a line for each feature before `anchor`. */
  const extendList = (path, anchor, line, createImport = () => '') => {
    const code = readFileSync(join(root, path), 'utf8');
    // Without this check, `replace` would find nothing and the build would silently lack the
    // generated features.
    if (!code.includes(anchor)) throw new Error(`${path} has no "${anchor}" any more.`);
    // The copy lies in another folder, where './' would no longer lead to the files beside the
    // source list. The added lines are not rewritten: their '../../features' leads from the copy
    // to the generated features.
    const movedCode = code.replace(/'\.\//g, `'@/app/start/`);
    // The replacement is a function, so that a `$` in the added lines is taken literally.
    write(
      path,
      `${repeatLines(FEATURES, createImport)}\n${movedCode.replace(anchor, () => `${repeatLines(FEATURES, line)}\n${anchor}`)}`,
    );
  };

  // Otherwise features from an earlier run with a higher `FEATURES` would remain and be built too.
  rmSync(join(root, folder), { recursive: true, force: true });
  for (let feature = 0; feature < FEATURES; feature++)
    for (const [name, text] of Object.entries(createFiles(feature)))
      write(`src/features/made${feature}/${name}`, text);
  extendList(
    'src/app/start/routes.ts',
    '  landingPageRoute,',
    feature => `  ...made${feature},`,
    feature => `import { made${feature} } from '../../features/made${feature}/routes';`,
  );
  // Registers just the first command of each feature, such as `MADE_7_0`, which is the one that
  // `Made.tsx` sends.
  extendList(
    'src/app/start/data.ts',
    '  GET_LOGIN_TIMESTAMP:',
    feature => `  MADE_${feature}_0: () => import('../../features/made${feature}/data'),`,
  );
  // Has to follow the loop, which puts the `texts` files of the features into this folder.
  writeTexts(join(root, folder, 'src'), join(root, folder, 'src'));
}
