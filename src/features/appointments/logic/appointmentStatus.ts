type Text = string | null | undefined;

/** @public Tells the partner clinics' packages from the other rows of my appointments. */
export const checkCareviaPackageType = (type: Text) => type === 'careviaPackage';

/** My appointments in reports, by the chosen tab and filter. */
export function getApptListingScreenName(tab?: Text, filter?: Text) {
  const page = 'appointments';
  if (!tab || !filter) return page;
  const names = tab.toLowerCase() === 'all' ? [page, filter] : [page, filter, tab];
  return names.join(' ').toLowerCase();
}
