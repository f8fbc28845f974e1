import type { TextKey } from '@/base/texts/text';
import type { GlucoseKind, LipidKind } from './bands';

/** The unit of what a laboratory or a meter measures in blood. Bands and doubts count in it, so no setting changes it. */
export const unitOf = (kind: GlucoseKind | LipidKind) =>
  (kind === 'hba1c' ? 'HealthProfile.percent' : 'HealthProfile.mgdl') satisfies TextKey;
