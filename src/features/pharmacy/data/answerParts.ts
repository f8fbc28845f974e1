// Pages outside this repository read on in these parts of an answer without asking whether they are there.

export const dataOf = <Kind>({ data }: { data?: Kind | null }) => data ?? ({} as Partial<Kind>);
export const bodyOf = <Kind>({ body }: { body?: Kind | null }) => body ?? ({} as Partial<Kind>);
