const sections = ['introduction', 'qualifications', 'specialization', 'services'];

/** What a doctor's record tells about them, section by section. "-" stands for nothing. */
export const getInformationData = (
  doctor: Record<`${string}Label` | `${string}Text`, string | undefined> | null | undefined,
) =>
  sections.flatMap(section => {
    const text = doctor?.[`${section}Text`];
    return text && text !== '-' ? [{ title: doctor?.[`${section}Label`] as string, value: [text] }] : [];
  });
