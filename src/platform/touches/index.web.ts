import { useEffect, useRef, type RefObject } from 'react';
// @ts-expect-error The library has no types for its insides.
import * as touches from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem';

const questions = ['Start', 'Move', 'Scroll', 'SelectionChange'].flatMap(touch => [
  `on${touch}ShouldSetResponder`,
  `on${touch}ShouldSetResponderCapture`,
]);

let last = 0;

/**
 * Lets a view have a touch to itself. Stands in the place of the library's own (see metro.config.js), with which every
 * view has something to do after every drawing, though hardly one wants any.
 */
export default function useTouches(view: RefObject<unknown>, asked: Record<string, unknown> = {}) {
  const id = useRef(0);
  const isWanted = questions.some(question => asked[question] != null);
  useEffect(() => {
    if (!isWanted) return;
    touches.attachListeners();
    touches.addNode((id.current ||= ++last), view.current, asked);
  }, [isWanted && asked]);
  useEffect(() => (isWanted ? () => touches.removeNode(id.current) : undefined), [isWanted]);
}
