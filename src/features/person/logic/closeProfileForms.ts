import { navigationRef } from '@/base/navigation/ref';
import { TAB_BAR } from '@/base/navigation/screenLocations';

const formRoutes = [
  'CompleteProfile',
  'FamilyProfileSuggestions',
  'AddEditFamilyMember',
  'VelmoHealthProfile',
  'EditOtpScreen',
  'OTPContainer',
];

/** Closes all forms and code screens of a profile, and opens `next` if there is one. */
export function closeProfileForms(next?: { name: string; params?: object }) {
  const { routes } = navigationRef.getRootState()!;
  // The screen below the code screen is a form, too: pages outside this repository have forms of their own.
  const isForm = (name: string, routeAbove?: string) =>
    formRoutes.includes(name) || (routeAbove === 'EditOtpScreen' && name !== TAB_BAR);
  const lastIndex = routes.findLastIndex(({ name }, index) => !isForm(name, routes[index + 1]?.name));
  const remaining = routes.slice(0, lastIndex + 1);
  if (!remaining.length) remaining.push({ key: 'home', name: TAB_BAR });
  // The screen may be open already, below the form.
  const isOpen = !!next && remaining.at(-1)!.name === next.name;
  if (isOpen) remaining.splice(-1, 1, { ...remaining.at(-1)!, params: next.params });
  const stack = next && !isOpen ? [...remaining, next] : remaining;
  navigationRef.reset({ index: stack.length - 1, routes: stack as never });
}
