import { DATATYPE } from '@/base/helpers/homecareNeeds';
import type { HomecareItem } from '../data/services';

export const isPackage = ({ dataType }: Pick<HomecareItem, 'dataType'>) =>
  dataType?.toLowerCase() === DATATYPE.PACKAGES;
