import type { Service, VisitorCall } from '../../doors.ts';
import { healthPackages, packageOffers, packageSources } from '../../seed/packages.ts';

const DAY = 24 * 60 * 60_000;

/** Of a source, or by their own ids. */
const packagesOf = (wanted = '') => {
  const ids = packageSources[wanted] ?? wanted.split(',');
  return ids.flatMap(id => healthPackages.find(each => each.id === id) ?? []);
};

/** As a page needs them. What they cost is asked for apart from that. */
const content = ({ query, say, url }: VisitorCall) => ({
  data: {
    data: packagesOf(query.id).map(({ id, name, picture, services, discount }) => ({
      id,
      packageName: say(name),
      clinicPackageImages: { imageMobile: { url: `${url.origin}/static/tiles/${picture}.svg` } },
      servicesListed: Array.from({ length: services }, (_, index) => index + 1),
      amountSaved: discount,
    })),
  },
});

function expiry(id: string, now: number) {
  const days = packageOffers[id];
  return days && new Date(now + days * DAY).toISOString();
}

const prices = ({ query, now }: VisitorCall) => ({
  data: packagesOf(query.PackageIds).map(({ id, price, isAtHome }) => ({
    packageId: id,
    amount: price,
    packageExpiryDate: expiry(id, now),
    isPellioExclusive: false,
    isHomeSampleCollectionAllowed: isAtHome,
  })),
});

/** Health packages of our own clinics. */
export const packages: Service = ({ visitors }, at) => {
  const address = at.BASE_URL + at.HEALTH_PACKAGES;
  visitors.get(`${address}/content`, content);
  visitors.get(`${address}/prices`, prices);
};
