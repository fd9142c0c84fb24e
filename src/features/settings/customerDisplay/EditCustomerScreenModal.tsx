/*
 * Lays out the dialog for editing the customer screen settings. `RecordDialog` receives the
 * record, the checks and the save action, and hands the form's values and field helpers to the
 * render function. The text and number fields work through those helpers, while the two image
 * sections act through `editor`.
 */
import { View } from 'react-native';
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import { queryKeys } from '@/data/queryKeys';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { RecordDialog } from '../shared/RecordDialog';
import { whileVisible } from '../shared/whileVisible';
import { findLayoutProblems, toFontSize } from './displayRules';
import { CampaignSection, LogoSection } from './imageSections';
import { displayForm, useDisplayEditor } from './useDisplayEditor';

/**
 * The first entries are also the form's member names, and `as const` keeps them literal so that
 * `form[member]` is typed. Text that is not a number becomes 0 through `toFontSize`, and
 * `findLayoutProblems` reports 0 as missing.
 */
const FONT_SIZES = [
  ['generalFontSize', 'Genel Yazı Boyutu *'],
  ['productFontSize', 'Ürün Yazı Boyutu *'],
] as const;

/**
 * The settings already have the shape of the form. Declared outside the component, the function
 * stays the same one on every render.
 */
const toForm = (stored: CustomerScreenSettings) => stored;

/**
 * `stored` must have gone through `withDefaults`: the checks trim `businessName` and the campaign
 * section reads `images.length`, and both would throw on undefined.
 */
export function EditCustomerScreenModalInner({
  stored,
  onHide,
}: {
  stored: CustomerScreenSettings;
  onHide: () => void;
}) {
  const editor = useDisplayEditor();
  return (
    <RecordDialog
      title="Müşteri Ekranı Düzenle"
      subtitle="Firmanıza ait müşteri ekranını buradan düzenleyebilirsiniz."
      maxWidth={560}
      confirmText="Güncelle"
      confirmIcon="Save"
      busyText="Güncelleniyor..."
      cancelsWhileBusy={false}
      dialogForm={displayForm}
      record={stored}
      toForm={toForm}
      queryKeys={[queryKeys.customerScreenSettings()]}
      findProblems={findLayoutProblems}
      onSave={editor.save}
      onHide={onHide}
    >
      {({ form, set, text, isWrong }) => (
        <>
          <TextField label="İşletme Adı *" placeholder="İşletme adı giriniz" {...text('businessName')} />
          <TextField label="Alt Başlık" placeholder="Alt başlık giriniz" {...text('subTitle')} />
          <View style={[ns.row, ns.gap3, ns.itemsEnd]}>
            {FONT_SIZES.map(([member, label]) => (
              <NumberField
                key={member}
                label={label}
                hidesZero
                number={form[member]}
                error={isWrong(member)}
                toNumber={toFontSize}
                onChangeNumber={(size) => set({ [member]: size })}
                style={ns.flex1}
              />
            ))}
          </View>
          <LogoSection logo={form.logo} hasError={isWrong('logo')} editor={editor} />
          <CampaignSection images={form.images} editor={editor} />
        </>
      )}
    </RecordDialog>
  );
}

/**
 * `visible` is no prop of the inner component; the wrapper takes it from the page.
 */
export default whileVisible(EditCustomerScreenModalInner);
