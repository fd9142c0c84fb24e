import { useState } from 'react';
import { View } from 'react-native';
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import { queryKeys } from '@/data/queryKeys';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import type { DialogForm } from '../shared/dialogForm';
import { FormDialog, whileVisible } from '../shared/FormDialog';
import { useRecordForm } from '../shared/useRecordForm';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { toFontSize } from './displayRules';
import { CampaignSection, LogoSection } from './imageSections';
import { type EditorCallbacks, useDisplayEditor } from './useDisplayEditor';

interface EditCustomerScreenProps extends EditorCallbacks {
  stored: CustomerScreenSettings;
  /** The page's working copy. */
  settings: CustomerScreenSettings | null;
  onHide: () => void;
}

const FONT_SIZES = [
  ['generalFontSize', 'Genel Yazı Boyutu *'],
  ['productFontSize', 'Ürün Yazı Boyutu *'],
] as const;

const page = useSettingsUI1Store.getState;
const toForm = (stored: CustomerScreenSettings) => stored;
const workingCopy: DialogForm<CustomerScreenSettings> = {
  get: () => page().su1CustomerScreen.updateSettings ?? ({} as CustomerScreenSettings),
  set: (settings) => page().setCustScreenSettUpdateSettings(settings as CustomerScreenSettings),
};

export function EditCustomerScreenModalInner({
  stored,
  settings,
  onHide,
  ...callbacks
}: EditCustomerScreenProps) {
  const editor = useDisplayEditor(callbacks);
  useRecordForm(workingCopy, stored, toForm, [queryKeys.customerScreenSettings()]);
  const isSaving = useSettingsUI5Store((store) => store.su5CustomerScreenEditForm.saving);
  const [marksMissing, setMarksMissing] = useState(false);
  if (!settings) return null;
  return (
    <FormDialog
      title="Müşteri Ekranı Düzenle"
      subtitle="Firmanıza ait müşteri ekranını buradan düzenleyebilirsiniz."
      maxWidth={560}
      confirmText="Güncelle"
      confirmIcon="Save"
      busyText="Güncelleniyor..."
      isBusy={isSaving}
      onSave={() => {
        setMarksMissing(true);
        return editor.save();
      }}
      onHide={onHide}
    >
      <TextField
        label="İşletme Adı *"
        placeholder="İşletme adı giriniz"
        value={settings.businessName}
        error={marksMissing && !settings.businessName.trim()}
        onChangeText={(businessName) => editor.change({ businessName })}
      />
      <TextField
        label="Alt Başlık"
        placeholder="Alt başlık giriniz"
        value={settings.subTitle}
        onChangeText={(subTitle) => editor.change({ subTitle })}
      />
      <View style={[ns.row, ns.gap3, ns.itemsEnd]}>
        {FONT_SIZES.map(([member, label]) => (
          <NumberField
            key={member}
            label={label}
            hidesZero
            number={settings[member]}
            error={marksMissing && !settings[member]}
            toNumber={toFontSize}
            onChangeNumber={(size) => editor.change({ [member]: size })}
            style={ns.flex1}
          />
        ))}
      </View>
      <LogoSection logo={settings.logo} hasError={marksMissing && !settings.logo} editor={editor} />
      <CampaignSection images={settings.images} editor={editor} />
    </FormDialog>
  );
}

export default whileVisible(EditCustomerScreenModalInner);
