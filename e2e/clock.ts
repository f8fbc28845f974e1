/** All journeys and measurements start at this time, in the doctors' working hours and shortly before video visits. */
export const MORNING = Date.parse('2026-01-15T11:10:00+04:00');

/** Runs in each page before all other scripts, and sets its clock forward. */
export function setClockAhead(ms: number) {
  window.Date = new Proxy(Date, {
    construct: (clock, args, newTarget) =>
      Reflect.construct(clock, args.length ? args : [clock.now() + ms], newTarget),
    get: (clock, name) => (name === 'now' ? () => clock.now() + ms : Reflect.get(clock, name)),
  });
}
