import { use } from 'react';
import { RouteContext } from '@/base/navigation/RouteContext';
import { gaActiveCategory, MODULE } from '@/base/helpers/businessLines';

/** The business line from which somebody has come to the settings, as analytics call it. */
export const useBusinessLine = () => gaActiveCategory(use(RouteContext).selectedBusinessUnit || MODULE.ZEKO);
