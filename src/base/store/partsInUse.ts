import { slotsFilledBy } from './declarations';
import { nameOf, type StatePart } from './parts';
import { signalIn } from './signals';

/** The parts of one store: its slices, what the device has kept, and each slot from its request's first signal on. */
export type PartsInUse = ReturnType<typeof createPartsInUse>;

const none: readonly StatePart[] = [];

export function createPartsInUse(slices: readonly StatePart[]) {
  const byName = new Map<string, StatePart>();
  const byType = new Map<string, StatePart[]>();
  const found = new Set<string>();

  function add(part: StatePart) {
    byName.set(nameOf(part), part);
    for (const type of Object.keys(part.on)) byType.set(type, [...(byType.get(type) ?? []), part]);
  }
  slices.forEach(add);

  return {
    byName: byName as ReadonlyMap<string, StatePart>,
    add,
    /** The parts that an action changes. It finds them by a lookup, so its cost doesn't grow with their number. */
    changedBy(type: string): readonly StatePart[] {
      const signal = signalIn(type);
      if (signal && !found.has(signal)) {
        const slots = slotsFilledBy(signal);
        slots.forEach(add);
        if (slots.length) found.add(signal);
      }
      return byType.get(type) ?? none;
    },
  };
}
