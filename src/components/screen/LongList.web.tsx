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

/** Rows that come and go together, so that far ones take one element for all of them. */
const GROUP = 10;
/** So many are there at once. */
const FIRST = 4;
/** How high a row may be that nobody has seen. */
const GUESS = 300;
/** Things are near when they are no further from the window than this part of it. */
const NEAR = '100%';

type Scroller = RefObject<ScrollViewInstance | null>;

/** Is told whenever something comes near the window, or goes. */
function useNearness(
  scroller: Scroller,
  onChange: (place: HTMLElement, now: IntersectionObserverEntry) => void,
) {
  const place = useRef<HostInstance>(null);
  const change = useEffectEvent(onChange);
  useEffect(() => {
    const element = place.current as unknown as HTMLElement;
    const observer = new IntersectionObserver(entries => change(element, entries.at(-1)!), {
      root: scroller.current!.getScrollableNode() as unknown as Element,
      rootMargin: `${NEAR} 0px`,
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [scroller]);
  return place;
}

interface NearProps {
  scroller: Scroller;
  /** How high it may be, until it is drawn. */
  guess: number;
  isFirst?: boolean;
  isRow?: boolean;
  /** Is given the height that it took before. */
  children: (height: number) => ReactNode;
}

/** Draws what is in it while it is near the window, and keeps its room otherwise. */
function Near({ scroller, guess, isFirst = false, isRow, children }: NearProps) {
  const [at, setAt] = useState({ isNear: isFirst, height: guess });
  const place = useNearness(
    scroller,
    (element, { isIntersecting: isNear, boundingClientRect: { height } }) => {
      // Below another screen nothing has a height. And whoever is in a row with the keyboard stays there.
      if (!height || (!isNear && element.contains(document.activeElement))) return;
      // Drawn bit by bit, it doesn't hold up who scrolls. What is gone again by then isn't drawn at all.
      startTransition(() => setAt(was => (was.isNear === isNear ? was : { isNear, height })));
    },
  );
  return (
    <View ref={place} style={at.isNear ? isRow && styles.row : { height: at.height }}>
      {at.isNear && children(at.height)}
    </View>
  );
}

/** What hasn't changed isn't drawn anew when there are more rows. */
const Row = <Item,>({ item, draw }: { item: Item; draw: (item: Item) => ReactNode }) => draw(item);

function End({ scroller, onNear }: { scroller: Scroller; onNear?: () => void }) {
  const place = useNearness(scroller, (_, { isIntersecting }) => isIntersecting && onNear?.());
  return <View ref={place} />;
}

/**
 * The same for a browser. The library's list puts its rows into the page in the order in which it has drawn them, and
 * the keyboard and screen readers would go from one to the next like that. It also measures each row while it scrolls.
 */
export function LongList<Item extends { id: string }>({ items, renderItem, ...given }: LongListProps<Item>) {
  const scroller = useRef<ScrollViewInstance>(null);
  const groups = Array.from({ length: Math.ceil(items.length / GROUP) }, (_, index) =>
    items.slice(index * GROUP, (index + 1) * GROUP),
  );
  return (
    <ScrollView ref={scroller} refreshControl={given.refreshControl} contentContainerStyle={styles.content}>
      {given.header}
      {!items.length && given.empty}
      {groups.map((group, index) => (
        <Near key={group[0]!.id} scroller={scroller} guess={GUESS * group.length} isFirst={!index}>
          {height =>
            group.map((item, row) => (
              <Near
                key={item.id}
                scroller={scroller}
                guess={height / group.length}
                isFirst={!index && row < FIRST}
                isRow
              >
                {() => <Row item={item} draw={renderItem} />}
              </Near>
            ))
          }
        </Near>
      ))}
      {/* Whenever there are others, it is asked anew whether they are enough. */}
      <End key={items.at(-1)?.id} scroller={scroller} onNear={given.onEndReached} />
      {given.end}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, padding: 16 }, row: { paddingBottom: 16 } });
