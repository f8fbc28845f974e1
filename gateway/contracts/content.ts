/*
 * Says what the requests for settings, the app version, onboarding and pages have to contain, and
 * which fields of the answers reach the app, with the method and the path as the key in both
 * tables.
 */
import { withDuty, withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';
import { appLinks } from './sharedFields.ts';

export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /api/user-common-service/v1/app-version': 'version type',
  'GET /content/onboarding/splash': 'onboardingscreenid',
  'GET /api/cms-v2/api/pages/core': 'page',
  'GET /api/cms-v2/api/landing-pages/:slug': 'page',
  'GET /content/pages/homecare/details': 'channel',
};

const page = 'data{ title sections[]{ components } template } meta{ hasMore totalPages }';

/**
 * The path `/content/onboarding/splash` also fits `/content/onboarding/:block`, but the rows
 * differ: `:block` keeps `data` whole, `splash` only three fields of each entry. The configuration
 * names `data[]` twice, and the filter merges the two halves of each entry by position.
 */
export const answerFields = {
  'GET /api/user-common-service/v1/configuration': withAddedFields(
    'data[]{ name value valueAr active id type typeAr minValue maxValue header description illustration }',
    'data[]{ title titleAr icon descriptionAr }',
    'The help centre lists its topics in English in both languages, and without icons. In Arabic, a survey shows no questions.',
  ),
  'GET /api/user-common-service/v1/app-version':
    'data{ minVersion specificVersion appStoreUrl playStoreUrl }',
  'GET /content/onboarding/:block': 'data',
  'GET /api/cms-v2/api/pages/core': withDuty(page, appLinks),
  'GET /api/cms-v2/api/landing-pages/:slug': withDuty(
    page,
    `The pages \`teleconsultation\`, \`epharmacy\` and \`carevia\` exist, or the doctors, the pharmacy and the partners’ packages have no home page. ${appLinks}`,
  ),
  'GET /content/pages/homecare/details': 'data{ template }',
  'GET /api/cms/v1/banners/home-screen': 'data{ template }',
  'GET /content/onboarding/splash': 'data[]{ id url duration }',
} satisfies AnswerFields;
