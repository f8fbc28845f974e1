/** Rounds an amount to two decimals. */
export const roundToCents = (amount: number) => Math.round(amount * 100) / 100;

export const sum = (amounts: number[]) => roundToCents(amounts.reduce((total, amount) => total + amount, 0));
