import { useRef, useState } from 'react';
import { errorToast } from './toasts';

/** Switches that move at once. Their changes are saved one after the other; one that fails moves back. */
export function useSwitches<Name extends string>(save: (name: Name, isOn: boolean) => Promise<unknown>) {
  const [wishes, setWishes] = useState<{ [Each in Name]?: { isOn: boolean } }>({});
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  return {
    /** How somebody has put it; undefined as soon as that is saved. */
    wished: (name: Name) => wishes[name]?.isOn,
    turn(name: Name, isOn: boolean) {
      const wish = { isOn };
      setWishes(now => ({ ...now, [name]: wish }));
      queue.current = queue.current
        .then(() => save(name, isOn))
        .catch(errorToast)
        // It may have been moved again meanwhile.
        .then(() => setWishes(now => (now[name] === wish ? { ...now, [name]: undefined } : now)));
    },
  };
}
