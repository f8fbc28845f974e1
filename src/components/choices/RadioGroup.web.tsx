import { useEffect, useLayoutEffect, useRef, type KeyboardEvent } from 'react';
import { View, type ViewProps } from 'react-native';

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1, ArrowRight: 1, ArrowLeft: -1 };

const getRadios = (group: HTMLElement) => [
  ...group.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true])'),
];

/** The tab key focuses one radio button of the group. From there, the arrow keys move the focus. */
function setTabStop(stop: HTMLElement | undefined, radios: HTMLElement[]) {
  for (const radio of radios) radio.tabIndex = radio === stop ? 0 : -1;
}

function focusSelectedByTab(group: HTMLElement) {
  const radios = getRadios(group);
  setTabStop(radios.find(radio => radio.ariaChecked === 'true') ?? radios[0], radios);
}

/** The arrow keys move only the focus and select nothing, since a selection may send a request. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const group = event.currentTarget;
  const radios = getRadios(group);
  const index = radios.indexOf(document.activeElement as HTMLElement);
  const step = steps[event.key];
  if (!step || index < 0) return;
  const isMirrored = /Left|Right/.test(event.key) && getComputedStyle(group).direction === 'rtl';
  const next = radios.at((index + (isMirrored ? -step : step)) % radios.length)!;
  event.preventDefault();
  setTabStop(next, radios);
  next.focus();
}

/** Contains radio buttons, of which one is selected. */
export function RadioGroup(props: ViewProps) {
  const group = useRef<HTMLElement>(null);
  useLayoutEffect(() => focusSelectedByTab(group.current!));
  // Long groups render some of their radio buttons later.
  useEffect(() => {
    const observer = new MutationObserver(() => focusSelectedByTab(group.current!));
    observer.observe(group.current!, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, []);
  const webProps = { ref: group, onKeyDown: moveFocus } as object;
  return <View {...props} {...webProps} accessibilityRole="radiogroup" />;
}
