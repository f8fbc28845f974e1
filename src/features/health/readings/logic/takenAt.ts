/** The day and the time of a reading, as far as somebody has chosen them, as moments. */
export interface Chosen {
  day?: number;
  time?: number;
}

/**
 * When a reading was taken, where it is `now` by the server's clock: this phone's may be fast. What nobody has chosen is
 * that of now, and nothing has been measured later. `isDay` leaves out the time.
 */
export function takenAt({ day, time }: Chosen, now: number, isDay = false) {
  const moment = new Date(now);
  if (day) {
    const on = new Date(day);
    moment.setFullYear(on.getFullYear(), on.getMonth(), on.getDate());
  }
  if (time) {
    const at = new Date(time);
    moment.setHours(at.getHours(), at.getMinutes(), at.getSeconds());
  }
  const past = new Date(Math.min(moment.getTime(), now));
  if (isDay) past.setHours(0, 0, 0, 0);
  else past.setMilliseconds(0);
  return past;
}
