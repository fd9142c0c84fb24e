import { useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { parseAmount } from '@/core/utils/amounts';
import { TextField } from '@/ui/controls/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';

interface ExtraFeatureModalProps {
  productName?: string;
  onSave: (name: string, price: number) => unknown;
  onClose: () => void;
}

function ExtraFeatureModalInner({ productName, onSave, onClose }: ExtraFeatureModalProps) {
  const { isTablet } = useDeviceType();
  const [nameText, setNameText] = useState('');
  const [priceText, setPriceText] = useState('0');
  const name = nameText.trim();

  const typePrice = (text: string) => {
    if (!text) setPriceText('0');
    else if (/^[\d.,]+$/.test(text) && parseAmount(text) >= 0) setPriceText(text);
  };
  const save = async (): Promise<boolean> => {
    if (!name) {
      getAlertService().warning('Açıklama alanı boş bırakılamaz.');
      return false;
    }
    try {
      await onSave(name, parseAmount(priceText) || 0);
      return true;
    } catch (error) {
      getAlertService().error(
        error instanceof Error ? error.message : 'Ekstra özellik eklenirken hata oluştu.',
      );
      return false;
    }
  };
  return (
    <DialogFrame
      title="Ekstra Özellik Ekle"
      subtitle={productName}
      icon="Plus"
      maxWidth={isTablet ? 480 : 380}
      canConfirm={Boolean(name)}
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
        onChangeText={typePrice}
      />
    </DialogFrame>
  );
}

export const ExtraFeatureModal = whileOpen(ExtraFeatureModalInner);
