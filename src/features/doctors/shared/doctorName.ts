interface NameParts {
  title?: string | null;
  fullName?: string;
}

const formatName =
  (separator: string) =>
  ({ title, fullName = '' }: NameParts) =>
    title ? title + separator + fullName : fullName;

/** "Dr. Sara Haddad". A doctor without a title is called by name alone. */
export const doctorName = formatName('. ');

/** "Dr.Sara Haddad", as the requests of the checkout and some reports contain the name. */
export const doctorNameWithoutSpace = formatName('.');
