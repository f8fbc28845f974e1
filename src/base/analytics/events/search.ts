/*
 * Defines two search events that callers report with plain arguments in a fixed order. In the
 * first one the fifth position has no name, but callers must still fill it, or the screen name and
 * the type would move to wrong places.
 */
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';

/** A search for doctors or for care at home. */
export const analyticsSearchEvent = withPositionalArguments(
  ['term', 'source', 'selection', 'category', null, 'screenName', 'type'],
  defineEvent(GA_SEARCH.SEARCH, {
    search_term: { from: 'term' },
    source_of_search: { from: 'source', or: '' },
    search_category: { from: 'category', or: '' },
    search_selection: { from: 'selection', or: '' },
    search_type: { from: 'type', or: { text: 'GaTeleconsultation.doctorConsult' } },
    screen_name: { from: 'screenName' },
  }),
);

/**
 * Has its own, shorter order of arguments: the type comes second here, not seventh.
 */
export const analyticsSearchNoResultFound = defineEvent(
  GA_SEARCH.NO_RESULT_FOUND,
  { search_term: { from: 'term' }, search_type: { from: 'type' } },
  { argumentNames: ['term', 'type'] },
);
