import { use } from 'react';
import { gaActiveCategory, MODULE } from '@/base/helpers/businessLines';
import { RouteContext } from '@/base/navigation/RouteContext';

/** The business line from which the user has opened the settings, by its name in analytics. */
export const useBusinessLine = () => gaActiveCategory(use(RouteContext).selectedBusinessUnit || MODULE.ZEKO);
