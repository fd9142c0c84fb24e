/*
 * Turns options into selectable rows, for one choice or for several. Both exported lists only
 * translate their selection into an `isChosen` test and hand it with the press handler to
 * `ChoiceList`, which draws the rows. The selection belongs to the caller, so a press changes no
 * row until new props arrive.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/ui/layout/ListRow';
import { AppText } from '../AppText';
import { FormSection } from '../fields/FormSection';
import { useInvalidField } from '../fields/invalidFields';
import { ChoiceMark } from './ChoiceMark';

interface ChoiceListProps<Id> {
  label?: string;
  /**
   * Ids must be unique within the list: they are the React keys and what the selection is compared
   * by. The comparison is strict, so the number 1 does not match the text "1".
   */
  options: readonly { id: Id; name?: string | null; detail?: string }[];
  /** Shown in place of an empty list. */
  emptyText?: string;
  disabled?: boolean;
  hasError?: boolean;
}

/** One choice among a few options, all of them visible. */
export const RadioList = <Id extends string | number>({
  selectedId,
  onSelect,
  ...list
}: ChoiceListProps<Id> & { selectedId: Id | null | undefined; onSelect: (id: Id) => void }) => (
  <ChoiceList {...list} kind="radio" isChosen={(id) => id === selectedId} onPress={onSelect} />
);

/** Any number of choices. It does not scroll by itself. */
export const CheckList = <Id extends string | number>({
  selectedIds,
  onToggle,
  ...list
}: ChoiceListProps<Id> & { selectedIds: readonly Id[]; onToggle: (id: Id) => void }) => (
  <ChoiceList {...list} kind="checkbox" isChosen={(id) => selectedIds.includes(id)} onPress={onToggle} />
);

interface RowsProps<Id> extends ChoiceListProps<Id> {
  kind: 'radio' | 'checkbox';
  isChosen: (id: Id) => boolean;
  onPress: (id: Id) => void;
}

function ChoiceList<Id extends string | number>({
  label,
  options,
  emptyText,
  disabled,
  hasError = false,
  kind,
  isChosen,
  onPress,
}: RowsProps<Id>) {
  // The ref goes to the outer section, so an empty list with an error is registered among the
  // invalid fields too.
  const outer = useInvalidField(hasError);
  // Dividers stand between rows, not after the last: of three options, those at 0 and 1 get one.
  const rows = options.map(({ id, name, detail }, at) => (
    <ListRow
      key={id}
      role={kind}
      title={name ?? ''}
      detail={detail}
      isSelected={isChosen(id)}
      disabled={disabled}
      leading={<ChoiceMark isChecked={isChosen(id)} shape={kind === 'radio' ? 'circle' : 'square'} />}
      hasDivider={at < options.length - 1}
      style={styles.row}
      onPress={() => onPress(id)}
    />
  ));
  return (
    <FormSection ref={outer} label={label} hasError={hasError}>
      {rows.length > 0 ? (
        <View role={kind === 'radio' ? 'radiogroup' : 'group'} aria-label={label}>
          {rows}
        </View>
      ) : (
        <AppText variant="detail" style={styles.empty}>
          {emptyText}
        </AppText>
      )}
    </FormSection>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: 0, backgroundColor: 'transparent' },
  empty: { fontStyle: 'italic' },
});
