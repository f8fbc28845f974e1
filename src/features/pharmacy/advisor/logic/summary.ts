/** What a look at the skin has found: one thing, from 0 to 100, and how that is. */
export interface Finding {
  name: string;
  value: number;
  feedback?: string;
}

/** What the advisor knows of somebody's skin in the end. */
export interface SkinSummary<Item = unknown> {
  findings?: Finding[];
  /** Products that fit, as the pharmacy has them. */
  items?: Item[];
  suggestedItems?: { item_id: string | number }[];
}

/** The whole of it, under its own name among the findings. */
export const OVERALL = 'overall';

export const overallOf = ({ findings }: SkinSummary) => findings?.find(({ name }) => name === OVERALL);

export const isOverall = ({ name }: Finding) => name.toLowerCase() === OVERALL;
