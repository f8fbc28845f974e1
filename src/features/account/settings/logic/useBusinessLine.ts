import { use } from 'react';
import { RouteContext } from '@/base/navigation/RouteContext';
import { gaActiveCategory, MODULE } from '@/base/helpers/businessLines';

/** The business line from which the user has opened the settings, by its name in analytics. */
export const useBusinessLine = () => gaActiveCategory(use(RouteContext).selectedBusinessUnit || MODULE.ZEKO);
