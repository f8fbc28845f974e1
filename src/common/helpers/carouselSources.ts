const sources = ['insiderRecommendation', 'velmoRecommendation', 'fallBack'];

/** Whether any carousel of a page has somewhere to take its products from. */
export const hasActiveCarousels = (list: unknown): boolean =>
  Array.isArray(list) && list.some(entry => sources.some(source => Boolean(entry?.[source]?.active)));
