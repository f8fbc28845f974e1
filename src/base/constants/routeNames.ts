/** Routes that are opened from many places, by the names that links and stored data know. */
export const ROUTE_NAMES = {
  DoctorBookAppointment: 'DoctorBookAppointment',
  InformationView: 'InformationView',
  MyAppointmentsDetails: 'MyAppointmentsDetails',
  ClinicListing: 'ClinicListing',
  ClinicDetails: 'ClinicDetails',
  DoctorListing: 'DoctorListing',
  MyDoctor: 'MyDoctor',
  SearchView: 'SearchView',
  VelmoTabBarView: 'VelmoTabBarView',
  ProfileDetails: 'ProfileDetails',
  AllSpeciality: 'AllSpeciality',
  DoctorListingWithDynamicSearch: 'DoctorListingWithDynamicSearch',
  NewDoctorListing: 'NewDoctorListing',
  HEALTH_PROFILE_LANDINGPAGE: 'HealthProfileLandingPage',
  HEALTH_PROFILE_DASHBOARD: 'HealthProfileDashboard',
  ACCOUNT: 'Account',
} as const;
