import type { TextKey } from '@/base/texts/text';
import type { TokenizedTheme } from '@/base/theme/tokenized';

interface Look {
  label?: TextKey;
  color: (theme: TokenizedTheme) => string;
}

const looks: Record<string, Look | undefined> = {
  'imageAnalysis.score.ok': { label: 'skinAi.ok', color: ({ colors }) => colors.accent_500 },
  'imageAnalysis.score.good': { label: 'skinAi.good', color: ({ surface }) => surface.surface_warning },
  'imageAnalysis.score.excellent': {
    label: 'skinAi.excellent',
    color: ({ surface }) => surface.surface_primary,
  },
};
const other: Look = { color: ({ surface }) => surface.surface_primary };

/** What a finding means, and its colour. */
export const lookOf = (feedback = '') => looks[feedback] ?? other;
