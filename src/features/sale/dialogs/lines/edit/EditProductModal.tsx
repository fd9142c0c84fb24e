/*
 * Lets the user change the quantity, price, portion, note and properties of one ticket line in a
 * sheet. The outer component decides whether there is a line to show and gives the form a key, and
 * the inner one copies the line into local state once per key. On each render that state is merged
 * with the line into `edited`, which feeds both the running total and the save, so the amount
 * shown and the line saved rest on the same data.
 */
import { Image } from 'expo-image';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { Portion, PropertyGroup } from '@/data/menu/menuTypes';
import { hasUnit } from '@/data/menu/unitConversion';
import type { TicketItem } from '@/data/tickets/ticketTypes';
import type { EditedLine } from '@/features/ticket/lines/lineChangeActions';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { NoteField, PortionChips, QuantityField, RunningTotal, UnitPriceField } from '../controls/lineFields';
import { toTypedNumber, toTypedPrice, unreadableWarnings } from '../controls/typedNumber';
import { PropertySection } from '../properties/PropertySection';
import { useLineProperties } from '../properties/useLineProperties';
import { barePriceOf, editedTotal, editWarnings, toEditedLine } from './editForm';

interface EditProductModalProps {
  isOpen: boolean;
  selectedItem: TicketItem | null;
  portions?: Portion[];
  multiSelectPropertyGroups?: PropertyGroup[];
  singleSelectPropertyGroups?: PropertyGroup[];
  productImage?: string;
  canChangePrice?: boolean;
  /**
   * May return a promise. A rejection keeps the user's input for another try.
   */
  onSave: (edited: EditedLine) => unknown;
  onClose: () => void;
}

/**
 * Bounds typed and stepped quantities alike.
 */
const MAX_QUANTITY = 100_000;

/** Edits one unsent line. The user's changes survive any render with the same line. */
export const EditProductModal = memo(({ isOpen, selectedItem: line, ...dialog }: EditProductModalProps) => {
  if (!isOpen || !line) return null;
  // A new key mounts a new form and discards what was typed, so it is built from ids and not from
  // the line object. The first multi-select group is part of it, so the form reloads when that
  // group arrives later: a missing id is an empty part, and "5:9:" becomes "5:9:7".
  const loadKey = [line.id, line.transactionId, dialog.multiSelectPropertyGroups?.[0]?.id].join(':');
  return <EditProductModalInner key={loadKey} line={line} {...dialog} />;
});

function EditProductModalInner({
  line,
  portions = [],
  multiSelectPropertyGroups = [],
  singleSelectPropertyGroups = [],
  productImage,
  canChangePrice = true,
  onSave,
  onClose,
}: Omit<EditProductModalProps, 'isOpen' | 'selectedItem'> & { line: TicketItem }) {
  const { isTablet } = useDeviceType();
  // Initial values count only on mount, so a later render under the same key leaves the user's
  // input alone. A quantity of 0 starts as 1.
  const [quantity, setQuantity] = useState(toTypedNumber(line.quantity || 1));
  // The field holds the bare price, which goes back into the form as `barePrice`. A price of 12.5
  // is shown as "12,5".
  const [price, setPrice] = useState(toTypedPrice(barePriceOf(line)));
  const [portionId, setPortionId] = useState(line.portionId);
  const [note, setNote] = useState(line.note ?? '');
  const selection = useLineProperties(line.properties ?? []);

  // Both kinds of group form one list, used for the warnings and for the property section.
  const groups = [...multiSelectPropertyGroups, ...singleSelectPropertyGroups];
  const properties = selection.selectedProperties;
  const form = { quantity: quantity.value, barePrice: price.value, portionId, properties, note };
  const edited = toEditedLine(line, form, portions);

  const save = async (): Promise<boolean> => {
    // `unreadableWarnings` returns null when both texts can be read, and only then does `??` go on
    // to check the edited line. An unreadable text has to stop the save here, because `edited`
    // already holds a substitute number for it.
    const warnings = unreadableWarnings(quantity, price) ?? editWarnings(edited, groups);
    if (warnings.length) {
      // A toast replaces the previous one, so all warnings go into one.
      getAlertService().warning(warnings.join('\n'));
      return false;
    }
    try {
      await onSave(edited);
      return true;
    } catch (error) {
      showFailure(error, 'Ürün düzenlenirken bir hata oluştu.');
      return false;
    }
  };
  // Choosing a portion overwrites the price, even one typed by hand, with the portion's price, or
  // with 0 if it has none. This also applies while the price field is read-only.
  const choosePortion = (portion: Portion) => {
    setPortionId(portion.id);
    setPrice(toTypedPrice(portion.price ?? 0));
  };

  return (
    <DialogFrame
      form="sheet"
      title={line.productName}
      titleLines={2}
      subtitle={<RunningTotal amount={editedTotal(line, edited)} />}
      maxWidth={isTablet ? 560 : undefined}
      maxHeightRatio={0.85}
      confirmText="Düzenle"
      confirmIcon="Edit"
      busyText=""
      closesWhileBusy
      onConfirm={save}
      onClose={onClose}
    >
      <View style={[ns.rowCenter, ns.gap4]}>
        <ProductPicture uri={productImage} size={isTablet ? 140 : 100} />
        <View style={[ns.flex1, ns.gap2]}>
          <QuantityField
            number={quantity}
            onChange={setQuantity}
            isWeighed={hasUnit(line)}
            max={MAX_QUANTITY}
          />
          <UnitPriceField number={price} onChange={setPrice} editable={canChangePrice} />
        </View>
      </View>
      <PortionChips portions={portions} selectedId={portionId} onSelect={choosePortion} />
      <NoteField note={note} onChange={setNote} />
      <PropertySection propertyGroups={groups} {...selection} />
    </DialogFrame>
  );
}

/** The icon stays visible while the picture loads and when it cannot be loaded. */
function ProductPicture({ uri, size }: { uri: string | undefined; size: number }) {
  const theme = useThemeTokens();
  // The picture is stretched over the icon, and the hidden overflow clips it to the rounded
  // corners. At size 100 the icon below it measures 40.
  const frame = [ns.center, ns.roundedXl, ns.overflowHidden, theme.bgSurfaceSecondary];
  return (
    <View style={[frame, { width: size, height: size }]} aria-hidden>
      <Icon name="Package" size={size * 0.4} color={theme.textSubtle.color} />
      {uri ? <Image source={uri} alt="" contentFit="cover" style={StyleSheet.absoluteFill} /> : null}
    </View>
  );
}
