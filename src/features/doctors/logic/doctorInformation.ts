const sections = ['introduction', 'qualifications', 'specialization', 'services'];

/** The sections about a doctor that have a text. Editors write "-" for none. */
export const getInformationData = (
  doctor: Record<`${string}Label` | `${string}Text`, string | undefined> | null | undefined,
) =>
  sections.flatMap(section => {
    const text = doctor?.[`${section}Text`];
    return text && text !== '-' ? [{ title: doctor?.[`${section}Label`] as string, value: [text] }] : [];
  });
