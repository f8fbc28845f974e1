/** The parts of a link that name its destination. */
export const EPHARMACY_ROUTE = 'online-pharmacy';
export const CAREVIA_ROUTE = 'carevia';
export const HEALTHPROFILE_ROUTE = 'health-profile';
export const AT_ROUTE = 'doctor-consultation';
export const WELLNESS_ROADMAP = 'wellness_roadmap';
