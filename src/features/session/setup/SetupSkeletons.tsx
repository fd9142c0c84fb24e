import { memo, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

const CARDS = [0, 1, 2];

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
BranchListSkeleton.displayName = 'BranchListSkeleton';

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

export const TerminalListSkeleton = memo(() => {
  const theme = useThemeTokens();
  const isWide = useIsWide();
  return (
    <Page>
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

const BackButton = () => <SkeletonBar width={100} height={44} borderRadius={12} style={ns.selfCenter} />;

const SetupHeaderSkeleton = () => (
  <View style={[ns.itemsCenter, ns.gap3]}>
    <SkeletonBar width={56} height={56} borderRadius={14} />
    <SkeletonBar width={180} height={26} borderRadius={6} />
    <SkeletonBar width={260} height={14} />
  </View>
);

const WIDE_WINDOW = 768;
const useIsWide = () => useWindowDimensions().width > WIDE_WINDOW;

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

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { gap: 16, paddingTop: 32, paddingHorizontal: 20 },
  widePage: { paddingHorizontal: 40 },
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
