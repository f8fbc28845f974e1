type Text = string | null | undefined;

/** My appointments in reports, by the chosen tab and filter. */
export function getApptListingScreenName(tab?: Text, filter?: Text) {
  const page = 'appointments';
  if (!tab || !filter) return page;
  const names = tab.toLowerCase() === 'all' ? [page, filter] : [page, filter, tab];
  return names.join(' ').toLowerCase();
}
