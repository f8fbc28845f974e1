import { use } from 'react';
import { RouteContext } from '@/App/navigation/RouteContext';
import { gaActiveCategory, MODULE } from '@/common/helpers/businessLines';

/** The business line from which somebody has come to the settings, as analytics call it. */
export const useBusinessLine = () => gaActiveCategory(use(RouteContext).selectedBusinessUnit || MODULE.ZEKO);
