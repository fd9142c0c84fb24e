import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import { useScrollArea } from './ReportScrollArea';

interface LongListProps {
  count: number;
  /** Must stay the same function until a row changes. */
  renderRow: (at: number) => ReactNode;
  /** Arranges the rows, which lie in groups. */
  style?: StyleProp<ViewStyle>;
}

const FIRST_ROWS = 20;
/** The later rows are drawn in groups of this many. */
const STEP = 10;
/** How far outside the visible part rows are drawn, so that scrolling and the Tab key find them. */
const MARGIN = 400;
/** The same once the list has been scrolled: a fling would run into empty space. */
const SCROLLED_MARGIN = 2000;
const LIKELY_ROW_HEIGHT = 40;

/**
 * Draws the first rows, and the others when they come near the visible part of the `ReportScrollArea`.
 * Thousands at once would freeze a slow till for seconds. A row once drawn stays, and so keeps the focus.
 */
export function LongList({ count, renderRow, style }: LongListProps) {
  const isInArea = useScrollArea() !== null;
  const [rowHeight, setRowHeight] = useState(LIKELY_ROW_HEIGHT);
  const firstCount = isInArea ? Math.min(count, FIRST_ROWS) : count;
  const hasMore = count > firstCount;
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    setRowHeight(nativeEvent.layout.height / firstCount);
  return (
    <>
      <View style={style} onLayout={hasMore ? measure : undefined}>
        <Rows from={0} to={firstCount} renderRow={renderRow} />
      </View>
      {hasMore ? (
        <LaterRows key={count} from={firstCount} to={count} {...{ renderRow, rowHeight, style }} />
      ) : null}
    </>
  );
}

interface RowsProps extends Pick<LongListProps, 'renderRow'> {
  from: number;
  to: number;
}

const Rows = memo(({ from, to, renderRow }: RowsProps) =>
  Array.from({ length: to - from }, (_, index) => renderRow(from + index)),
);
Rows.displayName = 'Rows';

/** An empty space, until a part of it comes near: then that part's rows between two smaller spaces. */
function LaterRows({ from, to, ...list }: RowsProps & { rowHeight: number; style: LongListProps['style'] }) {
  const { rowHeight, style, renderRow } = list;
  const area = useScrollArea();
  const space = useRef<View>(null);
  const [drawn, setDrawn] = useState<{ from: number; to: number }>();

  const look = () => {
    if (!area?.content) return;
    space.current?.measureLayout(area.content, (_left, top) => {
      const rowsTo = (y: number) => (y - top) / rowHeight / STEP;
      const margin = area.top > 0 ? SCROLLED_MARGIN : MARGIN;
      const first = from + STEP * Math.floor(rowsTo(area.top - margin));
      const end = from + STEP * Math.ceil(rowsTo(area.top + area.height + margin));
      if (first < to && end > from)
        setDrawn((known) => known ?? { from: Math.max(first, from), to: Math.min(end, to) });
    });
  };
  useEffect(() => {
    if (drawn) return undefined;
    area?.listeners.add(look);
    return () => void area?.listeners.delete(look);
  });

  if (!drawn) return <View ref={space} style={{ height: (to - from) * rowHeight }} onLayout={look} />;
  return (
    <>
      {drawn.from > from ? <LaterRows {...list} from={from} to={drawn.from} /> : null}
      <View style={style}>
        <Rows {...drawn} renderRow={renderRow} />
      </View>
      {drawn.to < to ? <LaterRows {...list} from={drawn.to} to={to} /> : null}
    </>
  );
}
