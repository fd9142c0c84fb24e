/*
 * Shows the sheet in which label groups are linked to a department. It keeps no selection of its
 * own: the chosen ids come in as a prop, and each press reports an id to the owner, which passes
 * the new selection back. There is nothing to cancel, since the footer button and onClose both
 * merely hide the sheet.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet } from 'react-native';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import { Button } from '@/ui/controls/Button';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { whileVisible } from '../shared/whileVisible';

interface TagSheetProps {
  allTicketTagGroups: readonly TicketTagGroup[];
  selectedTicketTagIds: readonly string[];
  onToggleTag: (groupId: string) => void;
  onHide: () => void;
}

export const DepartmentTicketTagsModalInner = whileVisible(function TagSheet({
  allTicketTagGroups,
  selectedTicketTagIds,
  onToggleTag,
  onHide,
}: TagSheetProps) {
  // Groups that are not active at the POS are hidden but not deselected. If one is already linked,
  // it stays in the selection, still counts in the badge of the form and is saved again.
  const groups = allTicketTagGroups.filter(({ posActive }) => posActive);
  const renderRow = ({ item: { id, name } }: { item: TicketTagGroup }) => {
    const isChosen = selectedTicketTagIds.includes(id);
    return (
      <ListRow
        role="checkbox"
        title={name}
        isSelected={isChosen}
        leading={<ChoiceMark isChecked={isChosen} shape="square" />}
        style={styles.row}
        onPress={() => onToggleTag(id)}
      />
    );
  };
  // The window itself does not scroll because FlashList does; a virtualized list needs a bounded
  // height to know which rows to draw.
  return (
    <DialogWindow
      form="sheet"
      icon="Tag"
      title="Adisyon Etiketi Eslestirme"
      subtitle="Departmana ait etiketleri secin"
      heightRatio={0.9}
      scrolls={false}
      closesOnBackdrop={false}
      onClose={onHide}
      footer={<Button text="Tamam" onPress={onHide} style={ns.flex1} />}
    >
      {groups.length > 0 ? (
        <FlashList data={groups} keyExtractor={({ id }) => id} renderItem={renderRow} />
      ) : (
        <EmptyState icon="Tag" title="POS aktif etiket grubu bulunmuyor." />
      )}
    </DialogWindow>
  );
});

const styles = StyleSheet.create({ row: { paddingHorizontal: 20, backgroundColor: 'transparent' } });
