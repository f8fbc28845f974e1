import { SERVICE_TYPE } from '../../logic/careSlots';
import { DATATYPE } from '@/base/helpers/homecareNeeds';
import type { ServiceListParams } from '../../params';

const { SERVICES, PACKAGES } = DATATYPE;

/** What to ask the catalogue for. Words that somebody has typed count more than the category they came from. */
export function serviceQuery(
  { title = '', type, categoryId, search }: ServiceListParams,
  isPackagesOnly: boolean,
) {
  const name = title.toLowerCase();
  const isWhole = name === SERVICE_TYPE.allService || name === SERVICE_TYPE.allPackage;
  const areServices = type?.toLowerCase() === SERVICES || name === SERVICE_TYPE.allService;
  const dataType =
    isPackagesOnly || name === SERVICE_TYPE.allPackage
      ? PACKAGES
      : areServices
        ? SERVICES
        : `${SERVICES},${PACKAGES}`;
  const words = search?.trim();
  return {
    dataType,
    ...(words ? { search: words } : !isWhole && { category: categoryId || title || undefined }),
  };
}
