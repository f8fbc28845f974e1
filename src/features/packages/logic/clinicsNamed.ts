/** Those whose name has what somebody types, in any case; all of them while that is blank. */
export function clinicsNamed<Clinic extends { name?: string }>(clinics: readonly Clinic[], typed: string) {
  const wanted = typed.trim().toLowerCase();
  return clinics.filter(({ name = '' }) => name.toLowerCase().includes(wanted));
}
