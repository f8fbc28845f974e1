/** One result of a skin analysis, such as the redness, from 0 to 100. */
export interface Finding {
  name: string;
  value: number;
  feedback?: string;
}

/** The result of the whole skin advisor. */
export interface SkinSummary<Item = unknown> {
  findings?: Finding[];
  /** Products that fit, as the pharmacy has them. */
  items?: Item[];
  suggestedItems?: { item_id: string | number }[];
}

/** The name of the finding that sums up the others. */
export const OVERALL = 'overall';

export const overallOf = ({ findings }: SkinSummary) => findings?.find(({ name }) => name === OVERALL);

export const isOverall = ({ name }: Finding) => name.toLowerCase() === OVERALL;
