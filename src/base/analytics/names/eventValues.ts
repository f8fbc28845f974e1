import { fixedNames } from '@/platform/analytics/fixedNames';

export const FB_CONSTANT = fixedNames({
  PRODUCT: 'product',
  IN_PERSON: 'In-Person',
  VIDEO_CONSULTATION: 'Video Consultation',
});

export const BOOLEAN_TEXT = fixedNames({
  TRUE: 'True',
  FALSE: 'False',
});

/** Kinds of error, sent as `err_type`. */
export const ERROR_TYPE = fixedNames({
  API_ERROR: 'api',
  VALIDATION: 'validation',
  VALIDATION_ERROR: 'validation error',
});

/** Names of the markets and languages, by their codes in upper case. */
export const GA_OPTION: Record<string, string | undefined> & Record<'AE' | 'SA' | 'EN' | 'AR', string> =
  fixedNames({
    AE: 'uae',
    SA: 'ksa',
    EN: 'english',
    AR: 'arabic',
  });

/** New and existing members of the programme for chronic illness. */
export const NEW = 'new';
export const EXISTING = 'existing';

/** Banners of the carousel that offers products of another business line. */
export const CROSSMODULE_COMPONENT = 'cross module component';
export const CROSS_SELLING_BANNER = 'cross selling banner';
