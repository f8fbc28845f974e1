/** Two decimals, as prices have them. */
export const cents = (amount: number) => Math.round(amount * 100) / 100;

export const sum = (amounts: number[]) => cents(amounts.reduce((total, amount) => total + amount, 0));
