import { useSelector } from 'react-redux';
import { isRTL } from '@/base/texts/language';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { Policy } from '../components/PolicySheet';

/** Adds the parameter that makes a link open inside the app. */
const toInAppLink = (link?: string) =>
  link && `${link}${link.includes('?') ? '&' : '?'}openInAppBrowser=true`;

/**
 * The editors' text about deliveries, returns or legal matters. Undefined if there is none. `id` is the automation id
 * of the text.
 */
export function useProductPolicy(name: string | undefined, title: string, id: string): Policy | undefined {
  const entry = useSelector(appConfigSelector)?.find(candidate => !!name && candidate.name === name);
  const text = isRTL() ? entry?.valueAr : entry?.value;
  // The Arabic link is used only if there is also an English one.
  const link = entry?.type && (isRTL() ? entry.typeAr : entry.type);
  return text || link ? { title, text: text ?? '', link: toInAppLink(link), ids: { text: id } } : undefined;
}
