import { useState, type ReactNode } from 'react';

interface Props<Value> {
  initial: Value;
  children: (value: Value, keep: (value: Value) => void) => ReactNode;
}

/** Keeps a value as a screen would, for components that only report a change. */
export function Kept<Value>({ initial, children }: Props<Value>) {
  const [value, setValue] = useState(initial);
  return children(value, setValue);
}
