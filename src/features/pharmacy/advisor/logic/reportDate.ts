import { inUserLanguage } from '@/base/helpers/datesLibrary';

/** When somebody's skin was looked at. */
export const reportDate = (date: string) => inUserLanguage(date, 'DD MMMM YYYY, hh:mm A');
