/** Remembers what was made of a record for as long as that record lives. */
export function weakMemoize<Source extends object, Made>(make: (source: Source) => Made) {
  const known = new WeakMap<Source, Made>();
  return (source: Source) => {
    if (!known.has(source)) known.set(source, make(source));
    return known.get(source)!;
  };
}
