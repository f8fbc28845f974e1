/** The colours of the charts for health readings. A colour means the same in all charts. */
export const vitalColours = {
  good: 'rgba(102, 187, 106, 1)',
  nearDiabetic: 'rgba(235, 188, 0, 1)',
  nearGood: 'rgba(249, 194, 0, 1)',
  borderline: 'rgba(185, 129, 28, 1)',
  raised: 'rgba(243, 123, 12, 1)',
  poor: 'rgba(225, 82, 65, 1)',
  worst: 'rgba(191, 42, 34, 1)',
};

/** The line that connects the points. A single point has no line. */
export const chartLine = {
  shown: 'rgba(163, 180, 199, 1)',
  hidden: 'transparent',
  /** Pages outside this repository have a white background, and hide the line with the same colour. */
  white: '#ffffff',
};
