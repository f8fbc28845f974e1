import { getSlotsOfSignal } from './declarations';
import { getPartName, type StatePart } from './parts';
import { parseSignalName } from './signals';

/**
 * The parts of one store: its slices, the slots that are stored on the device, and the slot of each request from the
 * request's first signal on.
 */
export type StoreParts = ReturnType<typeof createStoreParts>;

const noParts: readonly StatePart[] = [];

export function createStoreParts(slices: readonly StatePart[]) {
  const byName = new Map<string, StatePart>();
  const byType = new Map<string, StatePart[]>();
  const knownSignals = new Set<string>();

  function add(part: StatePart) {
    byName.set(getPartName(part), part);
    for (const type of Object.keys(part.on)) byType.set(type, [...(byType.get(type) ?? []), part]);
  }
  slices.forEach(add);

  return {
    byName: byName as ReadonlyMap<string, StatePart>,
    add,
    /** The parts that an action changes. This is a lookup, so its cost doesn't grow with the number of parts. */
    getPartsChangedBy(type: string): readonly StatePart[] {
      const signal = parseSignalName(type);
      if (signal && !knownSignals.has(signal)) {
        const slots = getSlotsOfSignal(signal);
        slots.forEach(add);
        if (slots.length) knownSignals.add(signal);
      }
      return byType.get(type) ?? noParts;
    },
  };
}
