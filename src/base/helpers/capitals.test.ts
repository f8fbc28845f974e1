import { capitalizeFirstLetter, capitalizeName, convertStringtoTitleCase } from './capitals';

const functions = { capitalizeFirstLetter, capitalizeName, convertStringtoTitleCase };

test.each<[keyof typeof functions, string | undefined, string]>([
  ['capitalizeFirstLetter', 'twice a Day', 'Twice a Day'],
  ['capitalizeName', "MARY-ann  o'neil", "Mary-Ann O'Neil"],
  ['capitalizeName', 'k.p. NAIR (ABU OMAR)', 'K.P. Nair (Abu Omar)'],
  ['capitalizeName', "D’SOUZA AL-KA'ABI", "D’Souza Al-Ka'abi"],
  ['capitalizeName', 'Ronald McDonald AlQubaisi', 'Ronald McDonald AlQubaisi'],
  ['capitalizeName', 'محمد علي', 'محمد علي'],
  ['convertStringtoTitleCase', 'MORNING slot', 'Morning Slot'],
  ['capitalizeName', undefined, ''],
])('%s of %j is %j', (name, text, result) => expect(functions[name](text)).toBe(result));
