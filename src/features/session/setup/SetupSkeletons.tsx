/*
 * Draws placeholders in the shape of the setup pages, with fixed bar sizes that need no loaded
 * data. The exported skeletons are memoised and take no props, so a render of their parent does
 * not redraw them. Each fills Page, which adds the heading placeholder and the margins. Two
 * measures decide the layout: the device type chooses between tile and row cards, while the window
 * width sets the margins and puts terminal cards side by side.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';

/**
 * Stands for three cards. The numbers serve only as React keys, which is enough for a list that
 * never changes.
 */
const CARDS = [0, 1, 2];

/**
 * The bar above the cards takes the position that SetupPage gives to its tools. The widths of the
 * detail lines are also their keys, so they must differ from each other.
 */
export const BranchListSkeleton = memo(() => (
  <Page>
    <SkeletonBar height={48} borderRadius={12} />
    {CARDS.map((card) => (
      <CardSkeleton key={card}>
        <SkeletonBar width={140} height={18} />
        {[180, 120, 160].map((width) => (
          <View key={width} style={[ns.rowCenter, ns.gap2]}>
            <SkeletonBar width={13} height={13} borderRadius={3} />
            <SkeletonBar width={width} height={12} />
          </View>
        ))}
      </CardSkeleton>
    ))}
    <SkeletonBar width={100} height={44} borderRadius={10} style={ns.selfEnd} />
  </Page>
));
// The component given to memo is an inline arrow function without a name, so developer tools would
// have none to show.
BranchListSkeleton.displayName = 'BranchListSkeleton';

/**
 * Two rows of two tiles. The same gap style is used between the rows and within them, which spaces
 * the grid evenly.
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

const TileRow = () => (
  <View style={[ns.row, styles.tiles]}>
    <Tile />
    <Tile />
  </View>
);

/**
 * The free height goes between the symbol and the texts, which pushes them to opposite ends of the
 * tile. The text bars are percentages and follow its width.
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
 * The dashed card on top stays outside the group, so it keeps the full width. On a wide window the
 * three others share one row equally; otherwise they are stacked.
 */
export const TerminalListSkeleton = memo(() => {
  const theme = useThemeTokens();
  const isWide = useIsWide();
  return (
    <Page>
      <CardSkeleton style={[styles.addCard, theme.borderMedium]}>
        <SkeletonBar width={150} height={16} />
        <SkeletonBar width={220} height={13} style={styles.shrinking} />
      </CardSkeleton>
      <View style={[ns.gap3, isWide && ns.row]}>
        {CARDS.map((card) => (
          <CardSkeleton key={card} hasBadge style={isWide && ns.flex1}>
            <SkeletonBar width={120} height={18} />
            <View style={[ns.rowCenter, ns.gap2]}>
              <SkeletonBar width={8} height={8} />
              <SkeletonBar width={70} height={12} />
            </View>
            <View style={[ns.rowCenter, ns.gap2]}>
              <SkeletonBar width={12} height={12} />
              <SkeletonBar width={100} height={12} />
            </View>
          </CardSkeleton>
        ))}
      </View>
      <BackButton />
    </Page>
  );
});
TerminalListSkeleton.displayName = 'TerminalListSkeleton';

interface CardSkeletonProps {
  /**
   * Placed absolutely in the corner, so it does not shift the other bars.
   */
  hasBadge?: boolean;
  /**
   * Applied last, so it overrides the card's own styles: the dashed card's border of 1.5 replaces
   * the default of 1. A false value is allowed and adds nothing.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Like `SetupCard`: a tile on tablets, a low row on phones. */
function CardSkeleton({ hasBadge, style, children }: CardSkeletonProps) {
  const theme = useThemeTokens();
  const layout = useDeviceType().isTablet ? tile : row;
  return (
    <View style={[styles.card, layout.card, theme.bgSurface, theme.borderDefault, style]}>
      {hasBadge && <SkeletonBar width={60} height={20} borderRadius={6} style={styles.badge} />}
      <SkeletonBar width={56} height={56} borderRadius={12} />
      <View style={layout.texts}>{children}</View>
    </View>
  );
}

const BackButton = () => <SkeletonBar width={100} height={44} borderRadius={12} style={ns.selfCenter} />;

/**
 * Follows the heading of SetupPage: centred and stacked on tablets, beside the symbol on phones.
 * The 260 wide bar is capped at the width of its parent, so it does not run over on a narrow
 * phone.
 */
function SetupHeaderSkeleton() {
  const { isTablet } = useDeviceType();
  return (
    <View style={[ns.itemsCenter, ns.gap3, isTablet ? ns.mt4 : ns.row]}>
      <SkeletonBar width={56} height={56} borderRadius={14} />
      <View style={isTablet ? [ns.itemsCenter, ns.gap3] : [ns.flex1, ns.gap2]}>
        <SkeletonBar width={180} height={26} borderRadius={6} />
        <SkeletonBar width={260} height={14} style={styles.shrinking} />
      </View>
    </View>
  );
}

/**
 * The comparison is strict, so a window of exactly 768 is still narrow. The width comes from a
 * hook and follows rotation and resizing.
 */
const WIDE_WINDOW = 768;
const useIsWide = () => useWindowDimensions().width > WIDE_WINDOW;

/**
 * The outer view fills the screen and clips, so cards that do not fit are cut off instead of
 * scrolling or stretching the page.
 */
const Page = ({ children }: { children: ReactNode }) => {
  const isWide = useIsWide();
  return (
    <View style={styles.window}>
      <View style={[styles.page, isWide && styles.widePage]}>
        <SetupHeaderSkeleton />
        {children}
      </View>
    </View>
  );
};

/**
 * The wide page style comes after the page style and raises its side padding from 16 to 40, the
 * two margins that SetupPage uses.
 */
const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { gap: 16, paddingTop: 16, paddingHorizontal: 16 },
  widePage: { paddingHorizontal: 40 },
  card: { alignItems: 'center', borderWidth: 1, borderRadius: 16 },
  shrinking: { maxWidth: '100%' },
  addCard: { borderWidth: 1.5, borderStyle: 'dashed' },
  badge: { position: 'absolute', top: 12, right: 12 },
  tiles: { gap: 14 },
  tile: { flex: 1, justifyContent: 'space-between', minHeight: 160, padding: 18, borderRadius: 20 },
});

/**
 * The minimum height keeps tiles with few bars as tall as the others.
 */
const tile = StyleSheet.create({
  card: { justifyContent: 'center', gap: 10, minHeight: 200, padding: 16 },
  texts: { alignItems: 'center', gap: 10 },
});

/**
 * Texts need flex here, since percentage limits on the bars refer to the width left beside the
 * symbol.
 */
const row = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, padding: 12 },
  texts: { flex: 1, gap: 4 },
});
