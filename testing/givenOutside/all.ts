import { care } from './care';
import type { GivenOutside } from './case';
import { person } from './person';
import { shop } from './shop';
import { visits } from './visits';

/** Each table with the name under which its cases are reported. */
export const allGiven: Readonly<Record<string, readonly GivenOutside[]>> = { visits, person, shop, care };
