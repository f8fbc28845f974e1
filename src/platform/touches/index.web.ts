import { useEffect, useRef, type RefObject } from 'react';
// @ts-expect-error The library has no types for its internal modules.
import * as touches from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem';

const responderProps = ['Start', 'Move', 'Scroll', 'SelectionChange'].flatMap(touch => [
  `on${touch}ShouldSetResponder`,
  `on${touch}ShouldSetResponderCapture`,
]);

let lastId = 0;

/**
 * Lets a view handle touches alone. This replaces the library's own hook (see `metro.config.js`), which runs for each
 * view after each rendering, although hardly any view needs it.
 */
export default function useResponderEvents(view: RefObject<unknown>, handlers: Record<string, unknown> = {}) {
  const id = useRef(0);
  const needsTouches = responderProps.some(prop => handlers[prop] != null);
  useEffect(() => {
    if (!needsTouches) return;
    touches.attachListeners();
    touches.addNode((id.current ||= ++lastId), view.current, handlers);
  }, [needsTouches && handlers]);
  useEffect(() => (needsTouches ? () => touches.removeNode(id.current) : undefined), [needsTouches]);
}
