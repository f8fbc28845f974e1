import {
  startTransition,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react';
import { ScrollView, StyleSheet, View, type HostInstance, type ScrollViewInstance } from 'react-native';
import type { LongListProps } from './longListProps';

/** Rows are mounted in groups of this size, so that a distant group needs only one element. */
const GROUP_SIZE = 10;
/** The number of rows in the first render. */
const INITIAL_ROWS = 4;
/** The estimated height of a row that hasn't been rendered yet. */
const ESTIMATED_ROW_HEIGHT = 300;
/** Elements are rendered up to this distance from the visible area, as a percentage of its height. */
const RENDER_DISTANCE = '100%';

type ScrollViewRef = RefObject<ScrollViewInstance | null>;

/** Calls `onChange` when an element comes near the visible area, or leaves it. */
function useNearVisibleArea(
  scrollView: ScrollViewRef,
  onChange: (element: HTMLElement, entry: IntersectionObserverEntry) => void,
) {
  const elementRef = useRef<HostInstance>(null);
  const handleChange = useEffectEvent(onChange);
  useEffect(() => {
    const element = elementRef.current as unknown as HTMLElement;
    const observer = new IntersectionObserver(entries => handleChange(element, entries.at(-1)!), {
      root: scrollView.current!.getScrollableNode() as unknown as Element,
      rootMargin: `${RENDER_DISTANCE} 0px`,
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [scrollView]);
  return elementRef;
}

interface RenderWhenNearProps {
  scrollView: ScrollViewRef;
  /** The estimated height, until the content is rendered. */
  estimatedHeight: number;
  isFirst?: boolean;
  isRow?: boolean;
  /** Gets the last known height of the element. */
  children: (height: number) => ReactNode;
}

/** Renders its content only near the visible area, and keeps its height otherwise. */
function RenderWhenNear({
  scrollView,
  estimatedHeight,
  isFirst = false,
  isRow,
  children,
}: RenderWhenNearProps) {
  const [state, setState] = useState({ isNear: isFirst, height: estimatedHeight });
  const elementRef = useNearVisibleArea(
    scrollView,
    (element, { isIntersecting: isNear, boundingClientRect: { height } }) => {
      // Below another screen the height is 0. And a row that has the keyboard focus stays rendered.
      if (!height || (!isNear && element.contains(document.activeElement))) return;
      // A transition doesn't block scrolling, and skips rows that have left the area in the meantime.
      startTransition(() =>
        setState(previous => (previous.isNear === isNear ? previous : { isNear, height })),
      );
    },
  );
  return (
    <View ref={elementRef} style={state.isNear ? isRow && styles.row : { height: state.height }}>
      {state.isNear && children(state.height)}
    </View>
  );
}

/** A component of its own: React doesn't render a row again if only the list has grown. */
const Row = <Item,>({ item, renderItem }: { item: Item; renderItem: (item: Item) => ReactNode }) =>
  renderItem(item);

function End({ scrollView, onNear }: { scrollView: ScrollViewRef; onNear?: () => void }) {
  const elementRef = useNearVisibleArea(scrollView, (_, { isIntersecting }) => isIntersecting && onNear?.());
  return <View ref={elementRef} />;
}

/**
 * The list for browsers. The library's list inserts rows into the page in the order in which it renders them, so the
 * keyboard and screen readers would visit them in that order. It also measures each row during scrolling.
 */
export function LongList<Item extends { id: string }>({ items, renderItem, ...rest }: LongListProps<Item>) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const groups = Array.from({ length: Math.ceil(items.length / GROUP_SIZE) }, (_, index) =>
    items.slice(index * GROUP_SIZE, (index + 1) * GROUP_SIZE),
  );
  return (
    <ScrollView ref={scrollView} refreshControl={rest.refreshControl} contentContainerStyle={styles.content}>
      {rest.header}
      {!items.length && rest.empty}
      {groups.map((group, index) => (
        <RenderWhenNear
          key={group[0]!.id}
          scrollView={scrollView}
          estimatedHeight={ESTIMATED_ROW_HEIGHT * group.length}
          isFirst={!index}
        >
          {height =>
            group.map((item, indexInGroup) => (
              <RenderWhenNear
                key={item.id}
                scrollView={scrollView}
                estimatedHeight={height / group.length}
                isFirst={!index && indexInGroup < INITIAL_ROWS}
                isRow
              >
                {() => <Row item={item} renderItem={renderItem} />}
              </RenderWhenNear>
            ))
          }
        </RenderWhenNear>
      ))}
      {/* A new last row mounts this element again, which checks whether the list needs more rows. */}
      <End key={items.at(-1)?.id} scrollView={scrollView} onNear={rest.onEndReached} />
      {rest.end}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, padding: 16 }, row: { paddingBottom: 16 } });
