import type { Call } from '../doors.ts';

/** In whole years, today or on the day of `at`. */
export function getAge({ state, now }: Call, patientId: string, at = now) {
  const [year = 0, month = 1, day = 1] = (state.patients[patientId]?.birthDate ?? '').split('-').map(Number);
  const today = new Date(at);
  const hadBirthday = [today.getMonth() + 1 - month, today.getDate() - day].find(Boolean) ?? 0;
  return year ? today.getFullYear() - year - (hadBirthday < 0 ? 1 : 0) : 0;
}
