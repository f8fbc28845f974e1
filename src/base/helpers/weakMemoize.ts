/** Caches the result of a function for each object. Entries disappear together with their object. */
export function weakMemoize<Source extends object, Result>(compute: (source: Source) => Result) {
  const results = new WeakMap<Source, Result>();
  return (source: Source) => {
    if (!results.has(source)) results.set(source, compute(source));
    return results.get(source)!;
  };
}
