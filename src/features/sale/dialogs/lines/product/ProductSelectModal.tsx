/*
 * Collects the quantity, price, portion, properties, combo choices and note for a product and
 * hands them over in a single call. The typed numbers, portion and note are local state, while
 * properties and combo choices come from their own hooks. At each render they are gathered into
 * `form`, which feeds the running total, the checks and the charged price alike. Confirming either
 * warns and leaves the dialog open, or adds the product once and closes.
 */
import { memo, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { Portion, Product } from '@/data/menu/menuTypes';
import { hasUnit } from '@/data/menu/unitConversion';
import type { ComboMenuSelection, TicketItemProperty } from '@/data/tickets/ticketTypes';
import { useRoleControl } from '@/features/session/useRoleControl';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { NoteField, PortionChips, QuantityField, RunningTotal, UnitPriceField } from '../controls/lineFields';
import { toTypedNumber, toTypedPrice, unreadableWarnings } from '../controls/typedNumber';
import { PropertySection } from '../properties/PropertySection';
import { useLineProperties } from '../properties/useLineProperties';
import { ComboMenuSection } from './ComboMenuSection';
import {
  chargedPrice,
  findIncompleteGroup,
  productTotal,
  productWarnings,
  startingPrice,
} from './productForm';
import { useComboChoice } from './useComboChoice';

interface ProductSelectModalProps {
  isOpen: boolean;
  product: Product | null;
  /**
   * `unitPrice` is what chargedPrice makes of the whole form, not simply the number in the price
   * field.
   */
  onAddToCart: (
    product: Product,
    quantity: number,
    unitPrice: number,
    portion: Portion | undefined,
    properties: TicketItemProperty[],
    comboSelections: ComboMenuSelection[],
    note: string,
  ) => void;
  onClose: () => void;
}

/** Configures a product before it becomes a line. */
export const ProductSelectModal = memo(({ isOpen, product, ...dialog }: ProductSelectModalProps) =>
  isOpen && product ? <ProductSelectModalInner key={product.id} product={product} {...dialog} /> : null,
);

/**
 * Mounted only while the dialog is open and keyed by the product's id, so the starting values
 * below are taken afresh at each opening and for each product.
 */
function ProductSelectModalInner({
  product,
  onAddToCart,
  onClose,
}: Omit<ProductSelectModalProps, 'isOpen'> & { product: Product }) {
  const { canChangeProductPrice } = useRoleControl();
  const { isTablet } = useDeviceType();
  const [quantity, setQuantity] = useState(toTypedNumber(1));
  const [price, setPrice] = useState(toTypedPrice(startingPrice(product)));
  // The first portion is chosen in advance. A product without portions leaves this undefined,
  // which the rest of the dialog has to allow for.
  const [portion, setPortion] = useState(product.portions?.[0]);
  const [note, setNote] = useState('');
  const properties = useLineProperties();
  const combo = useComboChoice(product);
  // A ref and not state, because it takes effect at once: a second tap that arrives before the
  // next render is stopped too.
  const isAdded = useRef(false);
  const scroll = useRef<ScrollView>(null);

  const form = {
    quantity: quantity.value,
    unitPrice: price.value,
    portion,
    properties: properties.selectedProperties,
    comboSelections: combo.comboSelections,
  };
  const add = (): void => {
    if (isAdded.current) return;
    // Unreadable text is reported by itself. The checks on the values run only when both numbers
    // could be read, since otherwise they would judge a number the user did not type.
    const warnings = unreadableWarnings(quantity, price) ?? productWarnings(product, form);
    // A toast replaces the previous one, so all warnings go into one.
    if (warnings.length) {
      const incomplete = findIncompleteGroup(product, form);
      // Moves to the incomplete combo group only if its warning leads the message. Otherwise the
      // view would jump to a group while the message begins with something else.
      if (incomplete && incomplete.warnings[0] === warnings[0]) combo.reveal(incomplete.groupKey);
      getAlertService().warning(warnings.join('\n'));
      return;
    }
    // Set after the checks, so that a refused attempt can be repeated, and before the product is
    // handed over.
    isAdded.current = true;
    // The receiver gets a plain list, in the order of the map and without the group keys.
    const comboSelections = [...form.comboSelections.values()];
    onAddToCart(product, form.quantity, chargedPrice(form), portion, form.properties, comboSelections, note);
    onClose();
  };
  // Choosing a portion overwrites a typed price, so the two must be entered in that order: portion
  // first, then price. A portion without a price sets 0.
  const choosePortion = (chosen: Portion) => {
    setPortion(chosen);
    setPrice(toTypedPrice(chosen.price ?? 0));
  };
  // Made in one place because it is shown in one of two spots, near the top on a phone and below
  // the number fields on a tablet.
  const portions = (
    <PortionChips portions={product.portions ?? []} selectedId={portion?.id} onSelect={choosePortion} />
  );

  // A combo product shows its groups in place of the property section, even if it has property
  // groups of its own. Whether the quantity counts as weighed follows the chosen portion, so it
  // can change with the chips.
  return (
    <DialogFrame
      form="sheet"
      title={product.name}
      titleLines={2}
      subtitle={<RunningTotal amount={productTotal(product, form)} />}
      maxHeightRatio={0.75}
      // A quick tap on the next product would close it, and neither would be sold.
      closesOnBackdrop={false}
      scrollRef={scroll}
      confirmText="Ekle"
      confirmIcon="ShoppingCart"
      onConfirm={add}
      onClose={onClose}
    >
      {/* Further down on a phone, they would be out of sight, and "Ekle" would sell the first. */}
      {isTablet ? null : portions}
      {product.isComboMenu ? <ComboMenuSection {...combo} scroll={scroll} /> : null}
      {!product.isComboMenu && product.propertyGroups ? (
        <PropertySection propertyGroups={product.propertyGroups} {...properties} />
      ) : null}
      <View style={[ns.row, ns.gap3]}>
        <QuantityField
          number={quantity}
          onChange={setQuantity}
          isWeighed={hasUnit(portion ?? {})}
          style={ns.flex1h}
        />
        <UnitPriceField
          number={price}
          onChange={setPrice}
          editable={canChangeProductPrice}
          style={ns.flex1}
        />
      </View>
      {isTablet ? portions : null}
      <NoteField note={note} onChange={setNote} />
    </DialogFrame>
  );
}
