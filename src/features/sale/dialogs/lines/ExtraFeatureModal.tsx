/*
 * Asks for the name and price of an extra feature and hands both to `onSave`. The state holds the
 * texts as typed, and the trimmed name and the readability of the price are derived on each render
 * to decide whether the dialog can be confirmed. `save` reports to `DialogFrame` with a boolean:
 * false for a blank name or a failed save, true once `onSave` has finished.
 */
import { useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { isUnreadableMoney, parseMoney } from '@/core/utils/amounts';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { showFailure } from '@/ui/feedback/showFailure';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';

interface ExtraFeatureModalProps {
  productName?: string;
  /**
   * May return a promise, which `save` awaits.
   */
  onSave: (name: string, price: number) => unknown;
  onClose: () => void;
}

function ExtraFeatureModalInner({ productName, onSave, onClose }: ExtraFeatureModalProps) {
  const { isTablet } = useDeviceType();
  const [nameText, setNameText] = useState('');
  const [priceText, setPriceText] = useState('0');
  const name = nameText.trim();
  const isUnreadable = isUnreadableMoney(priceText);

  // A misplaced separator is kept and reported: dropping it would turn ",5" into 5.
  const typePrice = (text: string) => {
    // A text with any other character is ignored as a whole, so pasting "12 TL" leaves the old
    // text in place. An emptied field goes back to "0".
    if (/^[\d.,]*$/.test(text)) setPriceText(text || '0');
  };
  const save = async (): Promise<boolean> => {
    if (!name) {
      getAlertService().warning('Açıklama alanı boş bırakılamaz.');
      return false;
    }
    try {
      // The await must stay inside the try, or a rejected promise would skip the failure message.
      // "1.234,50" is passed on as 1234.5.
      await onSave(name, parseMoney(priceText));
      return true;
    } catch (error) {
      showFailure(error, 'Ekstra özellik eklenirken hata oluştu.');
      return false;
    }
  };
  return (
    <DialogFrame
      title="Ekstra Özellik Ekle"
      subtitle={productName}
      icon="Plus"
      maxWidth={isTablet ? 480 : 380}
      canConfirm={Boolean(name) && !isUnreadable}
      busyText=""
      closesWhileBusy
      onConfirm={save}
      onClose={onClose}
    >
      <TextField
        label="Açıklama"
        placeholder="Özellik adı giriniz..."
        autoFocus
        maxLength={100}
        value={nameText}
        onChangeText={setNameText}
      />
      <TextField
        label="Fiyat"
        placeholder="0,00"
        keyboardType="decimal-pad"
        selectTextOnFocus
        value={priceText}
        error={isUnreadable && UNREADABLE_AMOUNT}
        onChangeText={typePrice}
      />
    </DialogFrame>
  );
}

/**
 * The inner props have no `isOpen`. The wrapper accepts it for the exported dialog.
 */
export const ExtraFeatureModal = whileOpen(ExtraFeatureModalInner);
