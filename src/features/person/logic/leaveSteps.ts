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
  const last = routes.findLastIndex(({ name }) => !steps.includes(name));
  const left = routes.slice(0, last + 1);
  if (!left.length) left.push({ key: 'home', name: 'TabBar' });
  // The screen may be open already, below the form.
  const isOpen = !!next && left.at(-1)!.name === next.name;
  if (isOpen) left.splice(-1, 1, { ...left.at(-1)!, params: next.params });
  const stack = next && !isOpen ? [...left, next] : left;
  navigationRef.reset({ index: stack.length - 1, routes: stack as never });
}
