import { formatDate } from '@/base/helpers/datesLibrary';

/** When somebody's skin was looked at. */
export const reportDate = (date: string) => formatDate(date, 'DD MMMM YYYY, hh:mm A');
