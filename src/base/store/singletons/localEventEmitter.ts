type Listener = (value: unknown) => void;

const listeners = new Map<string, Set<Listener>>();

/** The application's own channel, for "cartWobble" and "onMoveToPDP". All other events travel on `deviceEvents`. */
export const localEventEmitter = {
  emit: (name: string, value?: unknown) => listeners.get(name)?.forEach(listener => listener(value)),
  on(name: string, listener: Listener) {
    if (!listeners.has(name)) listeners.set(name, new Set());
    listeners.get(name)!.add(listener);
    return () => void listeners.get(name)!.delete(listener);
  },
};
