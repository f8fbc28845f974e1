/*
 * Defines the events for opening a clinic, opening a speciality and filtering the results. The
 * filter event takes three arguments and reads the second one, `filters`, through dotted paths, so
 * renaming a property there also means changing its path here. It is also the one event here that
 * names its destination.
 */
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_FILTER } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { defineEvent } from '../eventTable';

/**
 * Takes an object with `name` and `facilityType`, as no argument names are given.
 */
export const analyticsClinicResultClick = defineEvent(GA_VELMO_HOME.CLINIC_CLICK, {
  screen_name: GA_EVENT_SCREEN_NAMES.CLINIC_LISTING,
  facility_name: { from: 'name' },
  facility_type: { from: 'facilityType', ifMissing: '' },
});

/**
 * The chosen speciality comes first and the search term second; both are texts, so swapping them
 * would go unnoticed by the compiler.
 */
export const analyticsSpecialityResultClick = defineEvent(
  GA_SEARCH.SEARCH_RESULT_ITEM_CLICK,
  {
    search_category: 'Speciality',
    search_selection: { from: 'name' },
    search_term: { from: 'term' },
    search_type: 'Doctor consult',
  },
  { argumentNames: ['name', 'term'] },
);

/** The user filters the results. Each field contains the chosen values, separated by commas. */
export const analyticsResultsFiltered = defineEvent(
  GA_LOG_EVENT_FILTER.FILTER_CLICK,
  {
    page_type: 'Search Results',
    screen_name: 'Teleconsult Searchview',
    availability: '',
    filter_general: { from: 'kinds' },
    sort_by: { from: 'filters.sort', ifMissing: '' },
    filter_consultation_date: { from: 'filters.slotsTill', ifMissing: '' },
    filter_practitioner_gender: { from: 'filters.gender', ifMissing: '' },
    filter_facility: { from: 'filters.facility', ifMissing: '' },
    filter_speciality: { from: 'filters.specialization', ifMissing: '' },
    filter_practitioner_language: { from: 'filters.language', ifMissing: '' },
    filter_package: { from: 'packages' },
  },
  { argumentNames: ['kinds', 'filters', 'packages'], to: ['appAnalytics'] },
);
