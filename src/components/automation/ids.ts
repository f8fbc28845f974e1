/** Returns the props for an automation id, by which UI tests find a view. Without an id there are none. */
export const renderAutomationIDs = (id?: string | null): { testID?: string } => (id ? { testID: id } : {});

/** Makes an automation id from a label: the label without its spaces. */
export const removeSpace = (text?: string | null) => (text ?? '').replace(/\s/g, '');

/** Creates the ids of a group. Each id is its key in lower case, after the name of the group if there is one. */
export const createAutomationIds = <const Keys extends readonly string[]>(keys: Keys, group?: string) =>
  Object.fromEntries(keys.map(key => [key, [group, key].filter(Boolean).join('_').toLowerCase()])) as Record<
    Keys[number],
    string
  >;

/** Creates the ids of several groups: the id of CHECKOUT.INFO_RED is "checkout_info_red". */
export const createGroupedAutomationIds = <const Groups extends Record<string, readonly string[]>>(
  groups: Groups,
) =>
  Object.fromEntries(
    Object.entries(groups).map(([group, keys]) => [group, createAutomationIds(keys, group)]),
  ) as {
    [Group in keyof Groups]: Record<Groups[Group][number], string>;
  };
