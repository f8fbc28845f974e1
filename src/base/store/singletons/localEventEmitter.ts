type Listener = (value: unknown) => void;

const listeners = new Map<string, Set<Listener>>();

/** Events inside the app: only "cartWobble" and "onMoveToPDP". All other events go through `deviceEvents`. */
export const localEventEmitter = {
  emit: (name: string, value?: unknown) => listeners.get(name)?.forEach(listener => listener(value)),
  on(name: string, listener: Listener) {
    if (!listeners.has(name)) listeners.set(name, new Set());
    listeners.get(name)!.add(listener);
    return () => void listeners.get(name)!.delete(listener);
  },
};
