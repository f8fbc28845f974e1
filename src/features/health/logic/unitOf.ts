import type { TextKey } from '@/base/texts/text';
import type { GlucoseKind, LipidKind } from './bands';

/** The unit of a blood value. No setting changes it, because the bands and the checks for typing errors rely on it. */
export const unitOf = (kind: GlucoseKind | LipidKind) =>
  (kind === 'hba1c' ? 'HealthProfile.percent' : 'HealthProfile.mgdl') satisfies TextKey;
