/*
 * Draws one branch as an expandable card whose header sums up its revenue and whose body is
 * BranchDetails. The share of the total is worked out once here and goes to both the header bar
 * and the details, so the two show the same percentage. The parent owns the expansion state and
 * tells the card its place in the list, which decides the corners and the fallback name.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { clamp, formatLira } from '@/core/utils/amounts';
import type { BranchReportItem } from '@/data/reports/overviewRecords';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ExpandableCard } from '@/ui/layout/ExpandableCard';
import { ns } from '@/ui/theme/atomicStyles';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { NameAndAmount } from '../page/ExpandableTotalCard';
import { TINTS } from '../page/tints';
import { BranchDetails } from './BranchDetails';
import { branchNameOf, toShare } from './branchFigures';

interface BranchCardProps {
  branch: BranchReportItem;
  index: number;
  isFirst: boolean;
  isLast: boolean;
  isExpanded: boolean;
  onToggle: (branchId: string) => void;
  totalRevenue: number;
}

/**
 * The branch id is bound inside the card, so the list can hand the same onToggle to each card
 * instead of a new closure per row, which would defeat memo.
 */
export const BranchCardInner = memo(function BranchCard({
  branch,
  index,
  isFirst,
  isLast,
  isExpanded,
  onToggle,
  totalRevenue,
}: BranchCardProps) {
  // A missing amount counts as zero. Zero and negative revenue both give the grey avatar and the
  // cross.
  const revenue = branch.totalAmount ?? 0;
  const hasRevenue = revenue > 0;
  const share = toShare(revenue, totalRevenue);
  // Spreading the name splits it by code points, so a first character made of two UTF-16 units
  // stays whole. A missing or empty name gives 'Ş'.
  const header = (
    <>
      <Avatar letter={[...(branch.branchName ?? '')][0] ?? 'Ş'} hasRevenue={hasRevenue} />
      <NameAndAmount
        amount={
          <View style={[ns.itemsEnd, ns.gap0h]}>
            <AppText size={14} weight="bold">
              {formatLira(revenue)}
            </AppText>
            <ShareBar share={share} />
          </View>
        }
      >
        <AppText size={14} weight="bold" lines={2}>
          {branchNameOf(branch, index)}
        </AppText>
        <AppText variant="caption">{branch.totalTicketCount ?? 0} adisyon</AppText>
      </NameAndAmount>
      <Icon
        name={hasRevenue ? 'CheckCircle' : 'XCircle'}
        size={16}
        color={hasRevenue ? colors.success[500] : colors.gray[400]}
      />
    </>
  );
  // Corners are squared where a neighbour touches: a middle card loses all four, a sole card keeps
  // them all.
  return (
    <ExpandableCard
      testID="branch-card"
      header={header}
      isExpanded={isExpanded}
      onToggle={() => onToggle(branch.branchId)}
      style={[!isFirst && styles.joinedAbove, !isLast && styles.joinedBelow]}
    >
      <BranchDetails branch={branch} share={share} />
    </ExpandableCard>
  );
});

export default BranchCardInner;

function Avatar({ letter, hasRevenue }: { letter: string; hasRevenue: boolean }) {
  const theme = useThemeTokens();
  const { iconColor, iconBgColor, iconBgColorDark } = TINTS.primary;
  // The hook runs before revenue is looked at, so hooks are called in the same order on each
  // render.
  const tint = { backgroundColor: useIsDark() ? iconBgColorDark : iconBgColor };
  return (
    <View aria-hidden style={[styles.avatar, hasRevenue ? tint : theme.bgSurfaceSecondary]}>
      <AppText weight="bold" color={hasRevenue ? iconColor : theme.textMuted.color}>
        {letter}
      </AppText>
    </View>
  );
}

function ShareBar({ share }: { share: number }) {
  const theme = useThemeTokens();
  // The tone and the text use the real share, while the bar's width is clamped. A share of 120
  // fills the track and reads %120; one of -20 leaves it empty.
  const tone = toShareTone(share);
  return (
    <View style={[ns.rowCenter, ns.gap1]}>
      <View style={[styles.track, theme.divider]}>
        <View style={[ns.hFull, { width: `${clamp(share, 0, 100)}%`, backgroundColor: colors[tone][500] }]} />
      </View>
      <AppText size={11} weight="semibold" tone={tone}>
        %{share}
      </AppText>
    </View>
  );
}

/**
 * Both limits are inclusive: 80 is success, 79 and 50 are warning, 49 is danger.
 */
function toShareTone(share: number) {
  if (share >= 80) return 'success';
  return share >= 50 ? 'warning' : 'danger';
}

/**
 * The negative margin pulls the next card up by one unit over the squared edge. The track hides
 * overflow so that the fill follows its rounded ends.
 */
const styles = StyleSheet.create({
  joinedAbove: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  joinedBelow: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0, marginBottom: -1 },
  avatar: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  track: { width: 40, height: 4, borderRadius: 2, overflow: 'hidden' },
});
