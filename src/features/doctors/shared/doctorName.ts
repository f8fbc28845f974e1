interface Named {
  title?: string | null;
  fullName?: string;
}

/** "Dr. Sara Haddad". A doctor without a title is called by name alone. */
export const doctorName = ({ title, fullName = '' }: Named) =>
  title === null || title === undefined ? fullName : `${title}. ${fullName}`;
