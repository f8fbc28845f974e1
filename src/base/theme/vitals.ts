/** What the charts of readings are drawn with. A colour means the same on all of them. */
export const vitalColours = {
  good: 'rgba(102, 187, 106, 1)',
  nearDiabetic: 'rgba(235, 188, 0, 1)',
  nearGood: 'rgba(249, 194, 0, 1)',
  borderline: 'rgba(185, 129, 28, 1)',
  raised: 'rgba(243, 123, 12, 1)',
  poor: 'rgba(225, 82, 65, 1)',
  worst: 'rgba(191, 42, 34, 1)',
};

/** The line through the points. A single point needs none. */
export const chartLine = {
  shown: 'rgba(163, 180, 199, 1)',
  hidden: 'transparent',
  /** Pages outside this repository, which are white, hide a line so. */
  likePage: '#ffffff',
};
