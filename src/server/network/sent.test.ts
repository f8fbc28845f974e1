/*
 * Reads the source as text and fails with the names of requests that a table declares but no other
 * code mentions.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const source = join(__dirname, '../..');
const code = readdirSync(source, { recursive: true, encoding: 'utf8' })
  .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
  .map(file => readFileSync(join(source, file), 'utf8'))
  .join('\n');

/**
 * Relies on the layout: a table ends at the first `});` that starts a line.
 */
const tables = /^(?:export )?const \w+ = requests\([^]*?^\}\);$/gm;
const handedOut = /^export const \{([^}]*)\} =\s*\w+\.commands;$/gm;

test('every request that is declared is sent', () => {
  // Tables and exports name every request themselves, so they are cut out before the words are
  // collected.
  const senders = code.replace(tables, '').replace(handedOut, '');
  const words = new Set(senders.match(/\w+/g));
  // For `name: other` the export renames the command, so `other` is searched for.
  const otherNames = new Map(
    [...code.matchAll(handedOut)].flatMap(([, names]) =>
      [...names!.matchAll(/(\w+): (\w+)/g)].map(([, name, other]) => [name, other!] as const),
    ),
  );
  const unsent = [...code.matchAll(tables)].flatMap(([table]) =>
    // A command may be sent by its own name, from a lower floor.
    [...table.matchAll(/^ {2}(\w+):[^']*'(\w+)'/gm)]
      .filter(([, name, command]) => !words.has(otherNames.get(name!) ?? name!) && !words.has(command!))
      .map(([, name]) => name),
  );
  expect(unsent).toEqual([]);
});
