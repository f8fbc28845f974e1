import { useEffect, useLayoutEffect, useRef, type KeyboardEvent } from 'react';
import { View, type ViewProps } from 'react-native';

const steps: Record<string, number> = { ArrowDown: 1, ArrowUp: -1, ArrowRight: 1, ArrowLeft: -1 };

const radiosIn = (group: HTMLElement) => [
  ...group.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true])'),
];

/** The tab key stops at one of them; the arrows lead on from there. */
function stopAt(stop: HTMLElement | undefined, radios: HTMLElement[]) {
  for (const radio of radios) radio.tabIndex = radio === stop ? 0 : -1;
}

function stopAtChosen(group: HTMLElement) {
  const radios = radiosIn(group);
  stopAt(radios.find(radio => radio.ariaChecked === 'true') ?? radios[0], radios);
}

/** The arrows move the focus alone: a choice may ask the server something. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const group = event.currentTarget;
  const radios = radiosIn(group);
  const at = radios.indexOf(document.activeElement as HTMLElement);
  const step = steps[event.key];
  if (!step || at < 0) return;
  const isMirrored = /Left|Right/.test(event.key) && getComputedStyle(group).direction === 'rtl';
  const next = radios.at((at + (isMirrored ? -step : step)) % radios.length)!;
  event.preventDefault();
  stopAt(next, radios);
  next.focus();
}

/** Holds radios, of which one is chosen. */
export function RadioGroup(given: ViewProps) {
  const group = useRef<HTMLElement>(null);
  useLayoutEffect(() => stopAtChosen(group.current!));
  // Of many some are drawn later.
  useEffect(() => {
    const watch = new MutationObserver(() => stopAtChosen(group.current!));
    watch.observe(group.current!, { childList: true, subtree: true });
    return () => watch.disconnect();
  }, []);
  const ofThePage = { ref: group, onKeyDown: moveFocus } as object;
  return <View {...given} {...ofThePage} accessibilityRole="radiogroup" />;
}
