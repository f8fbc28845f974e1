interface NameParts {
  title?: string | null;
  fullName?: string;
}

const formatName =
  (space: string) =>
  ({ title, fullName = '' }: NameParts) =>
    // Some titles already end in a point: "Prof. Dr. med."
    title ? title.replace(/\.?\s*$/, '.') + space + fullName : fullName;

/** "Dr. Sara Haddad". A doctor without a title is called by name alone. */
export const doctorName = formatName(' ');

/** "Dr.Sara Haddad", as the requests of the checkout and some reports contain the name. */
export const doctorNameWithoutSpace = formatName('');
