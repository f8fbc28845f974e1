interface Named {
  title?: string | null;
  fullName?: string;
}

const named =
  (between: string) =>
  ({ title, fullName = '' }: Named) =>
    title ? title + between + fullName : fullName;

/** "Dr. Sara Haddad". A doctor without a title is called by name alone. */
export const doctorName = named('. ');

/** "Dr.Sara Haddad", as the checkout's requests and some reports have it. */
export const doctorNameInOne = named('.');
