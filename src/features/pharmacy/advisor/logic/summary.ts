/** One result of a skin analysis, such as the redness, from 0 to 100. */
export interface Finding {
  name: string;
  value: number;
  feedback?: string;
}

/** The result of the whole skin advisor. */
export interface SkinSummary<Item = unknown> {
  findings?: Finding[];
  /** The recommended products, as records of the pharmacy. */
  items?: Item[];
  suggestedItems?: { item_id: string | number }[];
}

/** The name of the finding that summarizes the others. */
export const OVERALL_FINDING = 'overall';

export const findOverall = ({ findings }: SkinSummary) =>
  findings?.find(({ name }) => name === OVERALL_FINDING);

export const isOverall = ({ name }: Finding) => name.toLowerCase() === OVERALL_FINDING;
