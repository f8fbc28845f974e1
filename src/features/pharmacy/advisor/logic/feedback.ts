/*
 * Maps the feedback of a finding to a label and a colour, with a default for missing or unknown
 * feedback.
 */
import type { TextKey } from '@/base/texts/text';
import type { TokenizedTheme } from '@/base/theme/tokenized';

interface FeedbackStyle {
  label?: TextKey;
  /**
   * A function, because the table is built once while the theme comes from the caller.
   */
  color: (theme: TokenizedTheme) => string;
}

const feedbackStyles: Record<string, FeedbackStyle | undefined> = {
  'imageAnalysis.score.ok': { label: 'skinAi.ok', color: ({ colors }) => colors.accent_500 },
  'imageAnalysis.score.good': { label: 'skinAi.good', color: ({ surface }) => surface.surface_warning },
  'imageAnalysis.score.excellent': {
    label: 'skinAi.excellent',
    color: ({ surface }) => surface.surface_primary,
  },
};
/**
 * It has no label, so callers must handle that case.
 */
const defaultStyle: FeedbackStyle = { color: ({ surface }) => surface.surface_primary };

/** The text and the colour for the feedback of a finding. */
export const getFeedbackStyle = (feedback = '') => feedbackStyles[feedback] ?? defaultStyle;
