import { TAB_BAR } from '@/base/navigation/places';
import { navigationRef } from '@/base/navigation/ref';

const steps = [
  'CompleteProfile',
  'FamilyProfileSuggestions',
  'AddEditFamilyMember',
  'VelmoHealthProfile',
  'EditOtpScreen',
  'OTPContainer',
];

/** Closes all forms and code steps of a profile, and opens `next` if there is one. */
export function leaveSteps(next?: { name: string; params?: object }) {
  const { routes } = navigationRef.getRootState()!;
  // What has opened this code step is a form too: pages outside this repository have their own.
  const isForm = (name: string, above?: string) =>
    steps.includes(name) || (above === 'EditOtpScreen' && name !== TAB_BAR);
  const last = routes.findLastIndex(({ name }, at) => !isForm(name, routes[at + 1]?.name));
  const left = routes.slice(0, last + 1);
  if (!left.length) left.push({ key: 'home', name: TAB_BAR });
  // The screen may be open already, below the form.
  const isOpen = !!next && left.at(-1)!.name === next.name;
  if (isOpen) left.splice(-1, 1, { ...left.at(-1)!, params: next.params });
  const stack = next && !isOpen ? [...left, next] : left;
  navigationRef.reset({ index: stack.length - 1, routes: stack as never });
}
