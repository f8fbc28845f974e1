/** The words by which links name what they lead to. */
export const EPHARMACY_ROUTE = 'online-pharmacy';
export const CAREVIA_ROUTE = 'carevia';
export const HEALTHPROFILE_ROUTE = 'health-profile';
export const AT_ROUTE = 'doctor-consultation';
export const WELLNESS_ROADMAP = 'wellness_roadmap';
