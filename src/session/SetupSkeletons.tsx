/*
 * Draws loading placeholders out of bars, cards and tiles. Each exported skeleton hands its own
 * body to Page, which sets the same header bars above it and cuts off what is taller than the
 * window. The skeletons take no props, so what they draw varies with the theme and, for the
 * terminals, with the window's width. Components and styles declared further down are read when a
 * skeleton renders, by which time the whole module has run.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { SkeletonBar } from '../ui/skeletons';
import { ns } from '../ui/themeIndex';
import { useThemeTokens } from '../ui/useThemeTokens';

// What the setup screens show while they load, in the outline of the screen that follows.

const CARDS = [0, 1, 2];

/**
 * The widths of the three text lines double as their React keys, so they must differ from one
 * another within a card.
 */
export const BranchListSkeleton = memo(() => {
  const theme = useThemeTokens();
  return (
    <Page>
      <SkeletonBar height={48} borderRadius={12} />
      {CARDS.map((card) => (
        <View key={card} style={[styles.card, theme.bgSurface, theme.borderDefault]}>
          <SkeletonBar width={56} height={56} borderRadius={12} />
          <SkeletonBar width={140} height={18} />
          {[180, 120, 160].map((width) => (
            <View key={width} style={[ns.rowCenter, ns.gap2]}>
              <SkeletonBar width={13} height={13} borderRadius={3} />
              <SkeletonBar width={width} height={12} />
            </View>
          ))}
        </View>
      ))}
      <SkeletonBar width={100} height={44} borderRadius={10} style={ns.selfEnd} />
    </Page>
  );
});
// memo gets an arrow function without a name, so React's developer tools and warnings take the
// name from here.
BranchListSkeleton.displayName = 'BranchListSkeleton';

/**
 * The body reads no theme itself; each Tile does that through its own hook. Without props, memo
 * skips this component when its parent renders again.
 */
export const ModuleGridSkeleton = memo(() => (
  <Page>
    <View style={styles.tiles}>
      <TileRow />
      <TileRow />
    </View>
    <BackButton />
  </Page>
));
ModuleGridSkeleton.displayName = 'ModuleGridSkeleton';

/**
 * Takes the same 14 point gap between its tiles as the grid has between its rows.
 */
const TileRow = () => (
  <View style={[ns.row, styles.tiles]}>
    <Tile />
    <Tile />
  </View>
);

/**
 * The free height of the tile, at least 160, goes between its two children, which puts the square
 * at the top and the two text bars at the bottom. The bars' percentages follow the tile's inner
 * width, so they need no change when the tile grows.
 */
function Tile() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.tile, theme.bgSurface]}>
      <SkeletonBar width={36} height={36} borderRadius={10} style={ns.selfEnd} />
      <View style={ns.gap2}>
        <SkeletonBar width="65%" height={17} />
        <SkeletonBar width="85%" height={13} />
      </View>
    </View>
  );
}

/**
 * A window of exactly 768 still counts as narrow, because the comparison is strict.
 */
const WIDE_WINDOW = 768;

export const TerminalListSkeleton = memo(() => {
  const theme = useThemeTokens();
  // The hook renders again when the window is resized or turned, so the layout changes even while
  // the skeleton is showing. When this is false, the style entries that depend on it become false
  // too, which React Native ignores.
  const isWide = useWindowDimensions().width > WIDE_WINDOW;
  return (
    <Page style={isWide && styles.widePage}>
      <View style={[styles.card, styles.addCard, theme.bgSurface, theme.borderMedium]}>
        <SkeletonBar width={56} height={56} borderRadius={12} />
        <SkeletonBar width={150} height={16} />
        <SkeletonBar width={220} height={13} />
      </View>
      <View style={[ns.gap3, isWide && ns.row]}>
        {CARDS.map((card) => (
          <View key={card} style={[styles.card, isWide && ns.flex1, theme.bgSurface, theme.borderDefault]}>
            <SkeletonBar width={60} height={20} borderRadius={6} style={styles.badge} />
            <SkeletonBar width={56} height={56} borderRadius={12} />
            <SkeletonBar width={120} height={18} />
            <View style={[ns.rowCenter, ns.gap2]}>
              <SkeletonBar width={8} height={8} />
              <SkeletonBar width={70} height={12} />
            </View>
            <View style={[ns.rowCenter, ns.gap2]}>
              <SkeletonBar width={12} height={12} />
              <SkeletonBar width={100} height={12} />
            </View>
          </View>
        ))}
      </View>
      <BackButton />
    </Page>
  );
});
TerminalListSkeleton.displayName = 'TerminalListSkeleton';

/**
 * The branch skeleton does not use this: its last bar has another corner radius and stands at the
 * end of the row.
 */
const BackButton = () => <SkeletonBar width={100} height={44} borderRadius={12} style={ns.selfCenter} />;

const SetupHeaderSkeleton = () => (
  <View style={[ns.itemsCenter, ns.gap3]}>
    <SkeletonBar width={56} height={56} borderRadius={14} />
    <SkeletonBar width={180} height={26} borderRadius={6} />
    <SkeletonBar width={260} height={14} />
  </View>
);

/**
 * The caller's style comes after the page's own, so widePage can replace the side padding of 20
 * while the upper and lower padding stay.
 */
const Page = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={styles.window}>
    <View style={[styles.page, style]}>
      <SetupHeaderSkeleton />
      {children}
    </View>
  </View>
);

/**
 * Padding counts as part of a view's width, so maxWidth adds this margin twice: 900 + 2 * 40 = 980
 * leaves 900 for the content.
 */
const WIDE_MARGIN = 40;

/**
 * addCard has to follow card in a style list, or its border of 1.5 would lose to the card's border
 * of 1.
 */
const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { width: '100%', alignSelf: 'center', gap: 16, padding: 20 },
  widePage: { maxWidth: 900 + 2 * WIDE_MARGIN, paddingHorizontal: WIDE_MARGIN },
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 200,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
  addCard: { borderWidth: 1.5, borderStyle: 'dashed' },
  badge: { position: 'absolute', top: 12, right: 12 },
  tiles: { gap: 14 },
  tile: { flex: 1, justifyContent: 'space-between', minHeight: 160, padding: 18, borderRadius: 20 },
});
