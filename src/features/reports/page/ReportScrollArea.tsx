import { createContext, type ReactNode, useContext, useRef } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { ns } from '@/ui/theme/atomicStyles';

interface ScrollArea {
  content: View | null;
  /** The visible part of the content. */
  top: number;
  height: number;
  /** Called when the visible part or the content has changed. */
  listeners: Set<() => void>;
}

const AreaContext = createContext<ScrollArea | null>(null);

/** Null outside a `ReportScrollArea` and in `WholeLists`. */
export const useScrollArea = () => useContext(AreaContext);

/** Lists in here draw all their rows at once, for a page that is exported as a picture. */
export const WholeLists = ({ children }: { children: ReactNode }) => (
  <AreaContext.Provider value={null}>{children}</AreaContext.Provider>
);

/** A scroll area whose long lists draw their rows as they come near. */
export function ReportScrollArea({ contentContainerStyle, children, ...scrollView }: ScrollViewProps) {
  const { current: area } = useRef<ScrollArea>({ content: null, top: 0, height: 0, listeners: new Set() });
  const update = (change?: Partial<ScrollArea>) => {
    Object.assign(area, change);
    for (const listener of area.listeners) listener();
  };
  return (
    <AreaContext.Provider value={area}>
      <ScrollView
        {...scrollView}
        contentContainerStyle={ns.grow}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => update({ top: nativeEvent.contentOffset.y })}
        onLayout={({ nativeEvent }) => update({ height: nativeEvent.layout.height })}
      >
        <View
          ref={(content) => {
            area.content = content;
          }}
          style={[ns.grow, contentContainerStyle]}
          onLayout={() => update()}
        >
          {children}
        </View>
      </ScrollView>
    </AreaContext.Provider>
  );
}
