import type { Call } from '../routers.ts';

/** A patient's age in whole years, today or on the day `at`. */
export function getAge({ state, now }: Call, patientId: string, at = now) {
  const [year = 0, month = 1, day = 1] = (state.patients[patientId]?.birthDate ?? '').split('-').map(Number);
  const referenceDate = new Date(at);
  const birthdayDifference =
    [referenceDate.getMonth() + 1 - month, referenceDate.getDate() - day].find(Boolean) ?? 0;
  return year ? referenceDate.getFullYear() - year - (birthdayDifference < 0 ? 1 : 0) : 0;
}
