/** The way to pay that counts: the one that somebody has chosen, or the only one that there is. */
export const wayToPay = <Option extends { key: string }>(options: readonly Option[], chosen?: string) =>
  options.find(({ key }) => key === chosen) ?? (options.length === 1 ? options[0] : undefined);
