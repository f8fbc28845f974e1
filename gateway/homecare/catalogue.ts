import { careCategories } from '../seed/homecare/categories.ts';
import { homecareServices, type HomecareService } from '../seed/homecare/services.ts';

export const serviceOf = (id?: string | number) =>
  homecareServices.find(service => service.id === String(id));

/** The services with these ids. Unknown ids are left out. */
export const servicesOf = (ids: readonly string[] = []) => ids.flatMap(id => serviceOf(id) ?? []);

export const isPackage = ({ services }: HomecareService) => services.length > 0;

/** What is done for a package, or the service itself. */
export const innerServices = (service: HomecareService) =>
  isPackage(service) ? servicesOf(service.services) : [service];

const groups = careCategories.flatMap(({ groups: inner }) => inner);
export const groupOf = (service: HomecareService) => groups.find(({ id }) => id === service.group)!;
export const categoryOf = (service: HomecareService) =>
  careCategories.find(category => category.groups.some(({ id }) => id === service.group))!;

/** Whether a service stands in a category or a group, which may be called by its id or by its name. */
export function isIn(service: HomecareService, wanted: string) {
  const asked = wanted.trim().toLowerCase();
  return [categoryOf(service), groupOf(service)].some(({ id, name }) =>
    [id, name.en, name.ar].some(known => known.toLowerCase() === asked),
  );
}
