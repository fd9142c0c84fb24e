/*
 * Draws the role choice for one branch as a card, and the skeleton that takes its place during
 * loading. The card keeps no state: a choice leaves through onRoleChange and shows once the parent
 * passes the changed match back.
 */
import { View } from 'react-native';
import type { Role } from '@/core/session/rights/roleAccessService';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { RadioList } from '@/ui/controls/choices/choiceLists';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { BranchRoleMatch } from '../store/ui2/users';

interface MatchRowProps {
  match: BranchRoleMatch;
  roles: readonly Role[];
  onRoleChange: (roleId: string) => void;
  /**
   * Receives the match as shown, whose roleId may be an unsaved choice. The page test picks waiter
   * over the stored cashier and expects the delete request to name cashier.
   */
  onDelete: (match: BranchRoleMatch) => void;
}

/**
 * The remove button depends on roleId and not on isStored, so it is also enabled for a role that
 * was picked but not yet saved.
 */
export function MatchRowInner({ match, roles, onRoleChange, onDelete }: MatchRowProps) {
  const theme = useThemeTokens();
  // The comparison is strict, so a row without a stored match must carry null; undefined would
  // count as stored.
  const isStored = match.existingMatchId !== null;
  return (
    <Card testID="role-match" style={[ns.gap3, isStored && [theme.borderPrimary, theme.bgScreen]]}>
      {isStored ? (
        <View style={[ns.rowCenter, ns.gap1h]}>
          <Icon name="CheckCircle" size={16} color={theme.textAccent.color} />
          <AppText variant="label" tone="accent">
            Mevcut Eşleştirme
          </AppText>
        </View>
      ) : null}
      <FormSection label="Şube">
        <View style={[ns.p3, ns.rounded10, theme.bgSurfaceSecondary]}>
          <AppText>{match.branchName}</AppText>
        </View>
      </FormSection>
      <RadioList label="Rol *" options={roles} selectedId={match.roleId} onSelect={onRoleChange} />
      <Button
        kind="danger"
        icon="Trash2"
        text="Eşleştirmeyi Kaldır"
        disabled={!match.roleId}
        onPress={() => onDelete(match)}
      />
    </Card>
  );
}

/**
 * The bars follow the card from top to bottom: caption, branch label and box, role label with
 * three options, button.
 */
export const MatchRowSkeleton = () => (
  <Card style={ns.gap3}>
    <MarkedBar width="35%" />
    <SkeletonBar width={48} height={12} />
    <SkeletonBar height={44} />
    <SkeletonBar width={48} height={12} />
    <MarkedBar width="60%" />
    <MarkedBar width="60%" />
    <MarkedBar width="60%" />
    <SkeletonBar height={40} />
  </Card>
);

const MarkedBar = ({ width }: { width: `${number}%` }) => (
  <View style={[ns.rowCenter, ns.gap2]}>
    <SkeletonBar width={20} height={20} borderRadius={10} />
    <SkeletonBar width={width} />
  </View>
);
