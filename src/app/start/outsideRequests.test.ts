import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { startApplication, signIn } from '../../../testing/application';
import { inTime } from '../../../testing/clock';
import { drawScreens } from '../../../testing/screens';
import { care } from '../../../testing/outsideRequests/care';
import { people } from '../../../testing/outsideRequests/people';
import { pharmacy } from '../../../testing/outsideRequests/pharmacy';
import { visits } from '../../../testing/outsideRequests/visits';

const Nothing = () => null;
/** By the phone number of the patient who sends them. */
const examples = { '501000000': [...care, ...people, ...visits], '501000007': pharmacy };

describe.each(Object.entries(examples))('sent by %s', (number, theirs) => {
  beforeAll(async () => {
    await startApplication();
    await drawScreens([{ name: 'TabBar', component: Nothing }]);
    await signIn(number);
  });

  test.each(theirs)('$name is answered, and fills its slot', async ({ send, slots }) => {
    await expect(inTime(send())).resolves.toBeDefined();
    for (const slot of slots()) expect(slot).toMatchObject({ finished: true, error: null });
  });
});

test('every request is sent by a screen, or has an example here', () => {
  const source = join(__dirname, '../..');
  const code = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .map(file => readFileSync(join(source, file), 'utf8'))
    .join('\n');
  const tables = /^(?:export )?const \w+ = requests\([^]*?^\}\);$/gm;
  const handedOut = /^export const \{([^}]*)\} =\s*\w+\.commands;$/gm;
  const names = [...code.matchAll(handedOut)].flatMap(([, given]) => [...given!.matchAll(/(\w+): (\w+)/g)]);
  const otherNames = new Map(names.map(([, name, other]) => [name, other]));
  const sent = new Set(code.replace(tables, '').replace(handedOut, '').match(/\w+/g));
  for (const { name } of Object.values(examples).flat()) sent.add(name);
  const unsent = [...code.matchAll(tables)].flatMap(([table]) =>
    // A lower floor sends a command by its own name.
    [...table.matchAll(/^ {2}(\w+):[^']*'(\w+)'/gm)]
      .filter(([, name, command]) => !sent.has(otherNames.get(name) ?? name!) && !sent.has(command!))
      .map(([, name]) => name),
  );
  expect(unsent).toEqual([]);
});
