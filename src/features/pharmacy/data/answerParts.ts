// Pages outside this repository read fields of these objects without checking whether the objects exist.

export const dataOf = <Kind>({ data }: { data?: Kind | null }) => data ?? ({} as Partial<Kind>);
export const bodyOf = <Kind>({ body }: { body?: Kind | null }) => body ?? ({} as Partial<Kind>);
