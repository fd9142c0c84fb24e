/*
 * Shows a product's units as cards and passes the tapped one to `onSelectUnit`. One entry of the
 * dialog store says whether the dialog is visible and supplies its title and units. Rendering
 * subscribes to that entry, while the tap handler reads it afresh.
 */
import { memo } from 'react';
import { View } from 'react-native';
import type { ProductUnit } from '@/data/menu/menuTypes';
import { useSaleModalStore } from '@/features/ticket/dialogs/saleModalStore';
import { AppText } from '@/ui/controls/AppText';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Returns the store's state at the time of the call, which can be newer than the last render.
 */
const forms = useSaleModalStore.getState;

/** Asks for the sale unit of a product that has several. Opens itself from the dialog store. */
export const UnitSelectModal = memo(({ onSelectUnit }: { onSelectUnit: (unit: ProductUnit) => void }) => {
  const theme = useThemeTokens();
  const { visible, productUnits, productName } = useSaleModalStore((state) => state.smfUnitSelectPopover);
  // An empty unit list draws nothing, even with the flag set.
  if (!visible || !productUnits.length) return null;

  const choose = (unit: ProductUnit) => {
    // The second tap of a double tap can arrive before the dialog is gone.
    if (!forms().smfUnitSelectPopover.visible) return;
    // Hiding comes before the callback, because the check above relies on it to stop a second tap
    // from adding the product twice.
    forms().smfHideUnitSelectPopover();
    onSelectUnit(unit);
  };
  return (
    <DialogWindow
      title={productName}
      titleLines={2}
      subtitle="Birim seçin"
      maxHeightRatio={0.7}
      onClose={forms().smfHideUnitSelectPopover}
    >
      <View style={ns.gap2}>
        {productUnits.map((unit) => (
          <Card key={unit.id} style={unit.isDefault && theme.borderPrimary} onPress={() => choose(unit)}>
            <AppText variant="subtitle">{unitText(unit)}</AppText>
            {unit.isDefault ? (
              <AppText variant="caption" tone="accent">
                Varsayılan
              </AppText>
            ) : null}
          </Card>
        ))}
      </View>
    </DialogWindow>
  );
});

/**
 * Empty parts are left out: "Kilogram" and "kg" give "Kilogram (kg)", and without a short name
 * just "Kilogram".
 */
const unitText = ({ unitName, unitShortName }: ProductUnit) =>
  [unitName, unitShortName && `(${unitShortName})`].filter(Boolean).join(' ');
