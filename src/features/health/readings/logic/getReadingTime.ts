/** The day and the time that the user has chosen for a reading, as timestamps. */
export interface SelectedTime {
  day?: number;
  time?: number;
}

/**
 * Returns when a reading was taken. `now` has to be the server's time, because the phone's clock may be fast. If the
 * user hasn't chosen a day or a time, the current one counts. The result is never in the future. `isDayOnly` removes
 * the time.
 */
export function getReadingTime({ day, time }: SelectedTime, now: number, isDayOnly = false) {
  const moment = new Date(now);
  if (day) {
    const chosenDay = new Date(day);
    moment.setFullYear(chosenDay.getFullYear(), chosenDay.getMonth(), chosenDay.getDate());
  }
  if (time) {
    const chosenTime = new Date(time);
    moment.setHours(chosenTime.getHours(), chosenTime.getMinutes(), chosenTime.getSeconds());
  }
  const past = new Date(Math.min(moment.getTime(), now));
  if (isDayOnly) past.setHours(0, 0, 0, 0);
  else past.setMilliseconds(0);
  return past;
}
