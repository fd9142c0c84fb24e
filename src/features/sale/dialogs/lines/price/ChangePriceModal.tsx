/*
 * Lets the user change a line's price and, for a line with a unit conversion, its quantity through
 * the amount or the converted unit. The form lives in the sale modal store: a layout effect fills
 * it from the line, and the functions of priceForm turn each typed text or numpad key into a new
 * form that `store` writes back. From that form toPriceChange works out what would be saved, and
 * its null blocks the confirm button.
 */
import { useCallback, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { isUnreadableDecimal, isUnreadableMoney } from '@/core/utils/amounts';
import type { UnitConversion } from '@/data/menu/menuTypes';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import { NumpadPanel } from '@/features/sale/panels/NumpadPanel';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { AppText } from '@/ui/controls/AppText';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { UNREADABLE_QUANTITY } from '../controls/typedNumber';
import { useFloatingNumpadHandler } from '../useFloatingNumpadHandler';
import {
  keyPrice,
  openPriceForm,
  type PriceForm,
  toPriceChange,
  typeAltQuantity,
  typePrice,
} from './priceForm';

interface ChangePriceModalProps {
  productName: string;
  currentPrice: number;
  currentQuantity: number;
  unitConversion?: UnitConversion | null;
  /**
   * `quantity` is missing when just the price changes: without a conversion, with the two fields
   * unlinked, or with no converted quantity above 0.
   */
  onSave: (unitPrice: number, quantity?: number) => unknown;
  onClose: () => void;
}

/**
 * Reads the store outside of rendering, so that a callback gets the present form and not the one
 * of the render it was made in.
 */
const forms = useSaleModalStore.getState;

const DECIMAL_FIELD = { keyboardType: 'decimal-pad', selectTextOnFocus: true } as const;

function ChangePriceModalInner(props: ChangePriceModalProps) {
  const { productName, currentPrice, currentQuantity, unitConversion, onSave, onClose } = props;
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  const form = useSaleModalStore((state) => state.smfChangePriceForm);
  // 0 stands for a line without a conversion, which is also what openPriceForm and toPriceChange
  // take it to mean.
  const factor = unitConversion?.factor ?? 0;
  const altUnit = factor > 0 ? unitConversion?.toUnitShortName : undefined;

  // A layout effect, so that the line's values are in the form before the first frame is painted.
  // It fills the form again if the line's price, quantity or factor changes, which discards what
  // was typed, and the cleanup leaves nothing behind for the next line.
  useLayoutEffect(() => {
    store(openPriceForm(currentPrice, currentQuantity, factor));
    return () => forms().smfResetChangePriceForm();
  }, [currentPrice, currentQuantity, factor]);
  /** The price as the user entered it. Any other price was filled in by the till. */
  const entered = useRef('');
  // Keeps one identity for the numpad registration, and therefore takes the form from the store
  // and the last entry from the ref instead of closing over a render's values.
  const applyNumpadKey = useCallback((key: string) => {
    const current = forms().smfChangePriceForm;
    // With 240,00 filled in, the key 5 starts anew and gives 5; that is now the entered text, so a
    // following 0 gives 50. If typing a converted quantity then changes the price, it no longer
    // matches the entry, and the next digit starts anew again.
    const keyed = keyPrice(current, key, { isFilledIn: current.price !== entered.current });
    entered.current = keyed.price;
    store(keyed);
  }, []);
  useFloatingNumpadHandler(applyNumpadKey);

  const change = toPriceChange(form, factor);
  // Without a valid change nothing is passed on, and the result is false.
  const save = () => {
    if (change) onSave(change.unitPrice, change.quantity);
    return change !== null;
  };
  const caption = altUnit ? 'Tutar (TL)' : 'Birim Fiyatı';
  return (
    <DialogFrame
      title={productName}
      titleLines={1}
      maxWidth={isTablet ? 420 : 340}
      below={<NumpadPanel isInDialog />}
      canConfirm={change !== null}
      onConfirm={save}
      onClose={onClose}
    >
      <View style={ns.gap1h}>
        <View style={ns.rowBetween}>
          <AppText variant="label">{caption}</AppText>
          {altUnit ? (
            <IconButton
              icon={form.linked ? 'Link' : 'Unlink'}
              label="Tutarı birime bağla"
              role="switch"
              isSelected={form.linked}
              size={18}
              tone={form.linked ? 'inverse' : 'default'}
              style={form.linked ? primaryFill : theme.bgSurfaceSecondary}
              onPress={() => store({ ...form, linked: !form.linked })}
            />
          ) : null}
        </View>
        <TextField
          {...DECIMAL_FIELD}
          accessibilityLabel={caption}
          value={form.price}
          error={isUnreadableMoney(form.price) && UNREADABLE_AMOUNT}
          onChangeText={(text) => {
            // Remembered exactly as it goes into the form, so that a numpad key afterwards extends
            // the typed price instead of replacing it.
            entered.current = text;
            store(typePrice(form, text));
          }}
        />
      </View>
      {altUnit ? (
        <View style={ns.gap1h}>
          <TextField
            {...DECIMAL_FIELD}
            label={`Birim (${altUnit})`}
            placeholder="örn. 300"
            value={form.altQuantity}
            error={isUnreadableDecimal(form.altQuantity) && UNREADABLE_QUANTITY}
            onChangeText={(text) => store(typeAltQuantity(form, text))}
          />
          {form.linked ? null : (
            <AppText variant="detail" tone="warning">
              Bağımsız — yalnızca fiyat kaydedilir
            </AppText>
          )}
        </View>
      ) : null}
    </DialogFrame>
  );
}

export const ChangePriceModal = whileOpen(ChangePriceModalInner);

/**
 * Writes the four fields together, because one entry can change more than one of them: a typed
 * amount also moves the linked quantity.
 */
function store({ price, altQuantity, linked, ratio }: PriceForm): void {
  forms().smfSetChangePriceFormPrice(price);
  forms().smfSetChangePriceFormAltQuantity(altQuantity);
  forms().smfSetChangePriceFormLinked(linked);
  forms().smfSetChangePriceFormRatio(ratio);
}
