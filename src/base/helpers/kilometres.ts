/** So far it is, to a tenth where that says more: "19", "0.4". */
export const kilometres = (distance: number | string) => String(Math.round(Number(distance) * 10) / 10);
