/*
 * Lets the user key a new quantity for a line, directly, in another unit or as an amount of money.
 * The key sequence, tab and chosen unit live in the sale modal store, which this dialog fills when
 * it opens and resets when it closes. Keys from the floating numpad or the built-in keypad are
 * applied to that stored form, and each render turns the form into a caption, a value, a hint and
 * the resulting quantity. Confirming passes that quantity to `onSave`.
 */
import { useLayoutEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { hasUnit } from '@/data/menu/unitConversion';
import { useUnitConversionsQuery, useUnitsQuery } from '@/data/units/unitQueries';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { NumpadPanel } from '@/features/sale/panels/NumpadPanel';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceChip } from '@/ui/controls/choices/chips';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useFloatingNumpadHandler } from '../useFloatingNumpadHandler';
import { type LineUnitFields, type LineUnits, toLineUnits } from './lineUnits';
import { QuantityKeypad } from './QuantityKeypad';
import { applyKeypadKey, applyNumpadKey, type KeyedAmount } from './quantityKeys';
import { QuantityTab } from './quantityTab';
import { chosenUnitOf, readQuantityForm } from './readQuantityForm';

interface ChangeQuantityModalProps extends LineUnitFields {
  productName: string;
  currentQuantity: number;
  unitPrice: number;
  decimalPrecision: number;
  onSave: (quantity: number) => unknown;
  onClose: () => void;
}

/**
 * Gives the store's state at the time of the call, so handlers and effects can use it without
 * subscribing to it.
 */
const forms = useSaleModalStore.getState;

const TABS = [
  { value: QuantityTab.MainUnit, text: 'Ana Birim' },
  { value: QuantityTab.Conversion, text: 'Dönüşüm' },
  { value: QuantityTab.FromPrice, text: 'Fiyattan' },
];

function ChangeQuantityModalInner(props: ChangeQuantityModalProps) {
  const { productName, currentQuantity, unitPrice, decimalPrecision, onSave, onClose } = props;
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const form = useSaleModalStore((state) => state.smfChangeQuantityForm);
  // A phone has no room for two keypads.
  const showsNumpad = useSaleStore((sale) => sale.saleShowNumpad);
  const units = useLineUnits(props);
  // The effect below depends on these plain strings and not on `units`, which is a new object on
  // each render and would reset the form after every key.
  const unitId = units?.mainUnitId;
  const unitShortName = units?.mainShortName;

  // The form is set up before its unit, and the unit only once both its id and its short name are
  // known. If one of the dependencies changes while the dialog is open, the cleanup resets the
  // form and it is filled again, which drops what was keyed.
  useLayoutEffect(() => {
    forms().smfInitializeChangeQuantityForm(currentQuantity);
    if (unitId && unitShortName) {
      forms().smfInitializeChangeQuantityUnit({ unitId, unitShortName, unitPrice, decimalPrecision });
    }
    return () => forms().smfResetChangeQuantityForm();
  }, [currentQuantity, unitId, unitShortName, unitPrice, decimalPrecision]);
  useFloatingNumpadHandler(applyChangeQuantityNumpadKey);

  // `shown.quantity` is in the main unit on every tab and is not rounded like the text. At 200 per
  // kg, 50 on the price tab gives 0.25 kg.
  const shown = readQuantityForm(form, { units, unitPrice, decimals: decimalPrecision });
  const save = () => {
    onSave(shown.quantity);
    return true;
  };
  return (
    <DialogFrame
      title={productName}
      titleLines={1}
      maxWidth={isTablet ? 460 : 360}
      scrolls={false}
      below={<NumpadPanel isInDialog />}
      onConfirm={save}
      onClose={onClose}
    >
      <ScrollView contentContainerStyle={[ns.px5, ns.py3, ns.gap2]}>
        {units ? <UnitTabs units={units} /> : null}
        <View style={[ns.itemsCenter, ns.p2, ns.roundedXl, theme.bgScreen]} aria-live="polite">
          <AppText variant="caption">{shown.caption}</AppText>
          <AppText variant="display" lines={1}>
            {shown.value}
          </AppText>
          {shown.hint ? <AppText variant="label">{shown.hint}</AppText> : null}
        </View>
        {showsNumpad ? null : <QuantityKeypad onKey={applyChangeQuantityKeypadKey} />}
      </ScrollView>
    </DialogFrame>
  );
}

export const ChangeQuantityModal = whileOpen(ChangeQuantityModalInner);

function useLineUnits(line: LineUnitFields): LineUnits | null {
  // A line that carries its conversion needs neither list, and a line without a unit has nothing
  // to convert.
  const needsLists = hasUnit(line) && !line.unitConversion;
  const units = useUnitsQuery(needsLists).data;
  const conversions = useUnitConversionsQuery(needsLists).data;
  // Until a query has data its list counts as empty, so the units are worked out again when the
  // data arrives.
  return toLineUnits(line, units ?? [], conversions ?? []);
}

function UnitTabs({ units }: { units: LineUnits }) {
  const tab = useSaleModalStore((state) => state.smfChangeQuantityForm.activeTab);
  // Can be null while no unit has been tapped, so the chip to mark is found through
  // `chosenUnitOf`.
  const selectedId = useSaleModalStore((state) => state.smfChangeQuantityForm.selectedConversionUnitId);
  // The conversion tab is left out when there is no other unit to key in.
  const tabs = TABS.filter(({ value }) => value !== QuantityTab.Conversion || units.offered.length);
  return (
    <>
      <SegmentedControl<number>
        label="Giriş türü"
        options={tabs}
        value={tab}
        onChange={forms().smfSetChangeQuantityActiveTab}
      />
      {tab === QuantityTab.Conversion ? (
        <View style={[ns.rowWrap, ns.gap2]} role="radiogroup" aria-label="Birim">
          {units.offered.map((unit) => (
            <ChoiceChip
              key={unit.id}
              text={`${unit.name} (${unit.shortName})`}
              isSelected={unit === chosenUnitOf(units, selectedId)}
              onPress={() => forms().smfSetChangeQuantityConversionUnitId(unit.id)}
            />
          ))}
        </View>
      ) : null}
    </>
  );
}

/**
 * The two pads follow different rules: at the upper limit the numpad settles on the maximum, while
 * the keypad ignores the key. Both read the stored form when the key is pressed, so quick presses
 * build on each other.
 */
const applyChangeQuantityNumpadKey = (key: string) =>
  store(applyNumpadKey(forms().smfChangeQuantityForm, key));

const applyChangeQuantityKeypadKey = (key: string) =>
  store(applyKeypadKey(forms().smfChangeQuantityForm, key));

/**
 * The number and its typed text are written together, since the text holds what the number cannot,
 * such as the open point in "1.".
 */
function store({ amount, currentAmount }: KeyedAmount): void {
  forms().smfSetChangeQuantityFormAmount(amount);
  forms().smfSetChangeQuantityFormCurrentAmount(currentAmount);
}
