/** When every journey and measurement begins: doctors have their hours. Soon the first of them take calls. */
export const MORNING = Date.parse('2026-01-15T11:10:00+04:00');

/** Runs in each page before anything else, and sets its clock further ahead. */
export function setAhead(ms: number) {
  window.Date = new Proxy(Date, {
    construct: (clock, given, made) =>
      Reflect.construct(clock, given.length ? given : [clock.now() + ms], made),
    get: (clock, name) => (name === 'now' ? () => clock.now() + ms : Reflect.get(clock, name)),
  });
}
