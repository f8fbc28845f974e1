import { withAddedFields, type AnswerFields } from './answerFilter.ts';
import type { RequiredFields } from './requestCheck.ts';

export const requiredFields: RequiredFields<typeof answerFields> = {
  'GET /consultation-suggestions/doctors': 'q',
  'GET /api/doctor-service/v1/suggestions': 'query',
  'GET /search/uae/suggestions/api/global': 'q',
  'POST /search/search-term-service/api/terms': 'searchKeyword categoryName? type? id?',
};

const suggestions = 'suggestions[]{ categoryName name id specialization hospitalType }';

export const answerFields = {
  'GET /consultation-suggestions/doctors': suggestions,
  'GET /api/doctor-service/v1/suggestions': suggestions,
  'GET /search/uae/suggestions/api/global': withAddedFields(
    '*{ moduleType displayText requestFrom suggestions[]{ url type title subTitle image } }',
    '*{ suggestions[]{ isRxProduct } }',
    'The suggestions don’t show which medicines need a prescription.',
  ),
  'GET /search/uae/suggestions/api/trending':
    'trendingSuggestions[]{ searchKeyword categoryName categoryPath type moduleType specialization id uriPath zone }',
  'GET /search/uae/suggestions/api/recent':
    'recentSuggestions[]{ searchKeyword categoryName searchFilterKey type moduleType id uriPath name matching }',
  'POST /search/search-term-service/api/terms': 'correlationId',
  'DELETE /search/search-term-service/api/recent/clear/all': 'status',
} satisfies AnswerFields;
