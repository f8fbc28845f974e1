import { useRef, useState } from 'react';
import { errorToast } from './toasts';

/** Switches that move immediately. Changes are saved one after the other. If saving fails, the switch moves back. */
export function useSwitches<Name extends string>(save: (name: Name, isOn: boolean) => Promise<unknown>) {
  const [pendingValues, setPendingValues] = useState<{ [Each in Name]?: { isOn: boolean } }>({});
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  return {
    /** The value that the user has chosen; undefined as soon as it is saved. */
    getPendingValue: (name: Name) => pendingValues[name]?.isOn,
    setSwitch(name: Name, isOn: boolean) {
      const pendingValue = { isOn };
      setPendingValues(current => ({ ...current, [name]: pendingValue }));
      queue.current = queue.current
        .then(() => save(name, isOn))
        .catch(errorToast)
        // The user may have moved the switch again meanwhile.
        .then(() =>
          setPendingValues(current =>
            current[name] === pendingValue ? { ...current, [name]: undefined } : current,
          ),
        );
    },
  };
}
