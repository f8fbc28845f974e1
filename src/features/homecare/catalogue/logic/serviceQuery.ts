import { DATATYPE } from '@/base/helpers/homecareNeeds';
import { SERVICE_TYPE } from '../../logic/careSlots';
import type { ServiceListParams } from '../../params';

const { SERVICES, PACKAGES } = DATATYPE;

/** The query for the catalogue. A typed text counts more than the category from which the user came. */
export function serviceQuery(
  { title = '', type, categoryId, search }: ServiceListParams,
  isPackagesOnly: boolean,
) {
  const name = title.toLowerCase();
  const isFullList = name === SERVICE_TYPE.allService || name === SERVICE_TYPE.allPackage;
  const isServicesOnly = type?.toLowerCase() === SERVICES || name === SERVICE_TYPE.allService;
  const dataType =
    isPackagesOnly || name === SERVICE_TYPE.allPackage
      ? PACKAGES
      : isServicesOnly
        ? SERVICES
        : `${SERVICES},${PACKAGES}`;
  const text = search?.trim();
  return {
    dataType,
    ...(text ? { search: text } : !isFullList && { category: categoryId || title || undefined }),
  };
}
