/** Returns the payment option that the buyer has selected, or the only option that there is. */
export const getSelectedPaymentOption = <Option extends { key: string }>(
  options: readonly Option[],
  selectedKey?: string,
) => options.find(({ key }) => key === selectedKey) ?? (options.length === 1 ? options[0] : undefined);
