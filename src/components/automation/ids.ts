/** The properties that mark a view for UI tests. A view without an identifier gets none. */
export const renderAutomationIDs = (id?: string | null): { testID?: string } => (id ? { testID: id } : {});

/** A label as an identifier: without its blanks. */
export const removeSpace = (text?: string | null) => (text ?? '').replace(/\s/g, '');

/** The identifiers of a group, each its key in lower case, after the group's name when there is one. */
export const identified = <const Keys extends readonly string[]>(keys: Keys, group?: string) =>
  Object.fromEntries(keys.map(key => [key, [group, key].filter(Boolean).join('_').toLowerCase()])) as Record<
    Keys[number],
    string
  >;

/** Those of several groups: the identifier of CHECKOUT.INFO_RED is "checkout_info_red". */
export const identifiedInGroups = <const Groups extends Record<string, readonly string[]>>(groups: Groups) =>
  Object.fromEntries(Object.entries(groups).map(([group, keys]) => [group, identified(keys, group)])) as {
    [Group in keyof Groups]: Record<Groups[Group][number], string>;
  };
