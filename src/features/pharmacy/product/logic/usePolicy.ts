import { useSelector } from 'react-redux';
import { isRTL } from '@/base/texts/language';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { Policy } from '../components/PolicySheet';

/** Adds the parameter with which a link opens inside the application. */
const asPage = (link?: string) => link && `${link}${link.includes('?') ? '&' : '?'}openInAppBrowser=true`;

/**
 * What editors have written about deliveries, returns and the law; nothing where they have written nothing. `id` is that
 * of the text for test tools.
 */
export function usePolicy(name: string | undefined, title: string, id: string): Policy | undefined {
  const entry = useSelector(appConfigSelector)?.find(candidate => !!name && candidate.name === name);
  const text = isRTL() ? entry?.valueAr : entry?.value;
  // The link exists only if the English one does.
  const link = entry?.type && (isRTL() ? entry.typeAr : entry.type);
  return text || link ? { title, text: text ?? '', link: asPage(link), ids: { text: id } } : undefined;
}
