import { careCategories } from '../seed/homecare/categories.ts';
import { homecareServices, type HomecareService } from '../seed/homecare/services.ts';

export const findService = (id?: string | number) =>
  homecareServices.find(service => service.id === String(id));

/** The services with these ids. Unknown ids are left out. */
export const findServices = (ids: readonly string[] = []) => ids.flatMap(id => findService(id) ?? []);

export const isPackage = ({ services }: HomecareService) => services.length > 0;

/** The services in a package, or the service itself. */
export const innerServices = (service: HomecareService) =>
  isPackage(service) ? findServices(service.services) : [service];

const groups = careCategories.flatMap(({ groups: inner }) => inner);
export const groupOf = (service: HomecareService) => groups.find(({ id }) => id === service.group)!;
export const categoryOf = (service: HomecareService) =>
  careCategories.find(category => category.groups.some(({ id }) => id === service.group))!;

/** Whether a service belongs to a category or a group, given by its id or its name. */
export function belongsTo(service: HomecareService, categoryOrGroup: string) {
  const searched = categoryOrGroup.trim().toLowerCase();
  return [categoryOf(service), groupOf(service)].some(({ id, name }) =>
    [id, name.en, name.ar].some(label => label.toLowerCase() === searched),
  );
}
