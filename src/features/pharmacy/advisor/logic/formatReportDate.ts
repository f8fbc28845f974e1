import { formatDate } from '@/base/helpers/datesLibrary';

/** The date and time of a skin analysis. */
export const formatReportDate = (date: string) => formatDate(date, 'DD MMMM YYYY, hh:mm A');
