/*
 * Lets the user choose the branches of a report, either through groups or one by one. Both
 * sections use the same checklist and write straight to the report store. Ticking groups replaces
 * the branch selection with the branches of those groups, while ticking a branch clears the
 * groups, so ticked groups do not stay next to a selection made by hand. The search terms are in
 * the store too, and closing the sheet empties them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toggled } from '@/core/utils/objects';
import type { BranchGroup } from '@/data/branches/branchGroupTypes';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useBranchReportState } from '../store/facadeHooks';
import { useReportStore } from '../store/reportStore';
import {
  areAllSelected,
  type BranchChoice,
  filterByName,
  findGroupBranchIds,
  toggleAll,
} from './branchSelection';
import { CheckboxRowInner } from './CheckboxRow';

interface BranchFilterSheetProps {
  branches: BranchChoice[];
  groups: BranchGroup[];
  /** Branches that a ticked group must not select. */
  forbiddenIds: string[];
}

/** Every tick takes effect at once; "Uygula" only closes the sheet. */
export function BranchFilterSheet({ branches, groups, forbiddenIds }: BranchFilterSheetProps) {
  return (
    <BottomSheet
      title="Şube Seçimi"
      maxHeightRatio={0.75}
      onClose={closeSheet}
      footer={<Button text="Uygula" onPress={closeSheet} style={ns.flex1} />}
    >
      {groups.length > 0 ? <GroupSection groups={groups} forbiddenIds={forbiddenIds} /> : null}
      <BranchSection branches={branches} />
    </BottomSheet>
  );
}

/**
 * Serves both the button and the sheet's own closing. The terms are cleared here because they live
 * in the store and would otherwise still filter the lists at the next opening; the selection is
 * left alone.
 */
function closeSheet(): void {
  const reports = useReportStore.getState();
  reports.rptSetBranchFilterModalOpen(false);
  reports.rptSetBranchFilterSearchTerm('');
  reports.rptSetBranchFilterGroupSearchTerm('');
}

function GroupSection({ groups, forbiddenIds }: Omit<BranchFilterSheetProps, 'branches'>) {
  const theme = useThemeTokens();
  const tones = useTones();
  const { selectedGroupIds, setSelectedGroupIds, setSelectedBranchIds } = useBranchReportState();
  const term = useReportStore((reports) => reports.rptNativeReportScreen.branchFilterGroupSearchTerm);
  return (
    <View style={[ns.gap2, ns.borderB, theme.borderDefault]}>
      <View style={[ns.rowCenter, ns.gap2, styles.groupHeading]}>
        <Icon name="Layers" size={18} color={tones.secondary} />
        <AppText variant="label" weight="semibold">
          GRUPLAR
        </AppText>
        {selectedGroupIds.length > 0 ? <Badge tone="accent" text={selectedGroupIds.length} /> : null}
      </View>
      <Checklist
        choices={groups.map(({ id, name, color }) => ({ id, name, colorDot: color || colors.primary[500] }))}
        selectedIds={selectedGroupIds}
        onSelect={(groupIds) => {
          // `groupIds` is the complete new list of ticked groups, and the branches are worked out
          // afresh from it, so branches picked by hand before are dropped. With A holding 1 and 2
          // and B holding 2, 3 and 5, ticking B and then A gives 2, 3, 5, 1; unticking B leaves 1
          // and 2.
          setSelectedGroupIds(groupIds);
          setSelectedBranchIds(findGroupBranchIds(groupIds, groups, forbiddenIds));
        }}
        placeholder="Grup ara..."
        term={term}
        onChangeTerm={useReportStore.getState().rptSetBranchFilterGroupSearchTerm}
      />
    </View>
  );
}

function BranchSection({ branches }: { branches: BranchChoice[] }) {
  const tones = useTones();
  // Kept in the component, so the section is folded again whenever the sheet is reopened, unlike
  // the search term, which needs clearing.
  const [isOpen, setOpen] = useState(false);
  const { selectedBranchIds, setSelectedGroupIds, setSelectedBranchIds } = useBranchReportState();
  const term = useReportStore((reports) => reports.rptNativeReportScreen.branchFilterSearchTerm);
  return (
    <View>
      <AppPressable
        isExpanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={[ns.rowCenter, styles.branchHeading]}
      >
        <AppText variant="label" weight="semibold">
          ŞUBELER
        </AppText>
        <Icon name={isOpen ? 'ChevronUp' : 'ChevronDown'} size={20} color={tones.secondary} />
      </AppPressable>
      {isOpen ? (
        <Checklist
          choices={branches}
          selectedIds={selectedBranchIds}
          onSelect={(branchIds) => {
            // A selection changed by hand may no longer match the ticked groups, so their ticks
            // are removed.
            setSelectedGroupIds([]);
            // If this empties the selection, a mounted `DefaultBranches` fills it again with the
            // default, so unticking the last branch does not leave the report without one.
            setSelectedBranchIds(branchIds);
          }}
          placeholder="Şube ara..."
          term={term}
          onChangeTerm={useReportStore.getState().rptSetBranchFilterSearchTerm}
        />
      ) : null}
    </View>
  );
}

interface ChecklistProps {
  /**
   * `colorDot` is given for groups and left out for branches.
   */
  choices: (BranchChoice & { colorDot?: string })[];
  selectedIds: string[];
  /**
   * Receives the whole new selection, not just the id that changed, so the caller can store it as
   * it is.
   */
  onSelect: (ids: string[]) => void;
  placeholder: string;
  term: string;
  onChangeTerm: (term: string) => void;
}

function Checklist({ choices, selectedIds, onSelect, placeholder, term, onChangeTerm }: ChecklistProps) {
  // The search narrows the rows but not "Tümünü Seç", which works on the full `choices`. With four
  // branches and one row left by the search, it still ticks or unticks all four. Single ticks
  // start from `selectedIds` as well, so selected entries hidden by the search stay selected.
  const shown = filterByName(choices, term);
  return (
    <View>
      <SearchField isCompact placeholder={placeholder} value={term} onChangeText={onChangeTerm} />
      <CheckboxRowInner
        label="Tümünü Seç"
        checked={areAllSelected(selectedIds, choices)}
        onPress={() => onSelect(toggleAll(selectedIds, choices))}
      />
      {shown.map(({ id, name, colorDot }) => (
        <CheckboxRowInner
          key={id}
          label={name}
          colorDot={colorDot}
          checked={selectedIds.includes(id)}
          onPress={() => onSelect(toggled(selectedIds, id))}
        />
      ))}
      {shown.length === 0 ? (
        <AppText variant="detail" align="center" style={ns.py3}>
          Sonuç bulunamadı
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  groupHeading: { minHeight: 22 },
  branchHeading: { justifyContent: 'space-between', minHeight: 44 },
});
