/** The words by which links name what they lead to. */
export const EPHARMACY_ROUTE = 'online-pharmacy';
export const CAREVIA_ROUTE = 'carevia';
export const HEALTHPROFILE_ROUTE = 'health-profile';
export const VERIFY_EMAIL = 'verify?';
export const AT_ROUTE = 'doctor-consultation';
export const DYNAMIC_CORE_ROUTE = 'core';
export const WELLNESS_ROADMAP = 'wellness_roadmap';

/** Banners link to the list of all clinics by it. */
export const ALL_CLINICS = `${AT_ROUTE}/clinic-list`;

/** Marks what was opened from the pharmacy's tab of offers. */
export const OFFERS_TAB = 'OFFERS';
