import { type ComponentType, useState } from 'react';
import { FlatList } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { EditFeatureGroupModalInner } from '@/features/settings/propertyGroups/propertyGroupForms';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { AmountField } from '@/ui/controls/fields/AmountField';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { TextField } from '@/ui/controls/fields/TextField';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { PickDialog } from '@/ui/dialogs/PickDialog';
import { DragSortList } from '@/ui/dialogs/sort/DragSortList';
import { Badge } from '@/ui/feedback/Badge';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';

/**
 * The shared shape is what lets DIALOGS hold all samples in one record and callers mount any of
 * them the same way.
 */
interface DialogProps {
  onClose: () => void;
}

/**
 * The third argument of setTimeout is passed to resolve, so the promise gives true after 1.5
 * seconds.
 */
const saveSlowly = () => new Promise<boolean>((resolve) => setTimeout(resolve, 1500, true));
/**
 * Raises an error toast and does not close the dialog itself, which shows a toast over an open
 * window.
 */
const fail = () => getAlertService().error('Bağlantı kurulamadı');

const Note = ({ onClose }: DialogProps) => (
  <DialogFrame title="Adisyon Notu" busyText="Kaydediliyor..." onConfirm={saveSlowly} onClose={onClose}>
    <TextField label="Not" placeholder="Mutfağa not" multiline autoFocus />
  </DialogFrame>
);

/**
 * Busy from the first render and never reset, so the state can be looked at for as long as needed.
 */
const Busy = ({ onClose }: DialogProps) => (
  <DialogFrame title="Adisyon Notu" isBusy busyText="Kaydediliyor..." onConfirm={fail} onClose={onClose}>
    <TextField label="Not" defaultValue="Az acılı" editable={false} />
  </DialogFrame>
);

/**
 * Starts with an error and canConfirm off, and nothing in it changes either.
 */
const Unready = ({ onClose }: DialogProps) => (
  <DialogFrame title="Cari Ekle" canConfirm={false} onConfirm={fail} onClose={onClose}>
    <TextField label="Ad Soyad" error="Ad soyad boş olamaz" />
  </DialogFrame>
);

const Failing = ({ onClose }: DialogProps) => (
  <DialogFrame
    title="Ödeme Al"
    subtitle="Masa 12, kalan 1.250,00 ₺"
    icon="Wallet"
    confirmText="Öde"
    confirmIcon="Check"
    onConfirm={fail}
    onClose={onClose}
  >
    <Payment />
  </DialogFrame>
);

/**
 * A component of its own so the amount and the switch have state. Two dialogs use it as content,
 * and each mount starts again at 1250 with printing on.
 */
function Payment() {
  const [amount, setAmount] = useState<number | null>(1250);
  const [prints, setPrints] = useState(true);
  return (
    <>
      <AmountField label="Tutar" amount={amount} onChangeAmount={setAmount} />
      <SwitchRow title="Fiş yazdır" value={prints} onValueChange={setPrints} />
    </>
  );
}

/**
 * Nine fields are there to exceed the height of a small window.
 */
const Long = ({ onClose }: DialogProps) => (
  <DialogFrame title="Müşteri Bilgileri" onConfirm={saveSlowly} onClose={onClose}>
    {['Ad', 'Soyad', 'Telefon', 'E-posta', 'Vergi Dairesi', 'Vergi No', 'İl', 'İlçe', 'Adres'].map(
      (label) => (
        <TextField key={label} label={label} />
      ),
    )}
  </DialogFrame>
);

const Sheet = ({ onClose }: DialogProps) => (
  <DialogFrame form="sheet" title="Künefe" confirmText="Ekle" onConfirm={saveSlowly} onClose={onClose}>
    <Payment />
  </DialogFrame>
);

/**
 * Kept outside the component so the form receives the same object on each render. The properties
 * cover both a price and a price of 0.
 */
const SAUCES = {
  id: 'sos',
  name: 'Sos',
  code: 'SOS',
  isActive: true,
  properties: [
    { id: 'aci', name: 'Acı', price: 5 },
    { id: 'nar', name: 'Nar Ekşisi', price: 0 },
  ],
};

/** Empty a name and save to see the marks. */
const SettingsRecord = ({ onClose }: DialogProps) => (
  <EditFeatureGroupModalInner visible propertyGroup={SAUCES} onSave={saveSlowly} onHide={onClose} />
);

/**
 * Uses BottomSheet directly with its own footer, as there is nothing to confirm; the button simply
 * closes.
 */
function Information({ onClose }: DialogProps) {
  return (
    <BottomSheet
      title="Adisyon 128"
      subtitle="Masa 12"
      onClose={onClose}
      footer={<Button text="Tamam" onPress={onClose} style={ns.flex1} />}
    >
      <AppText>Garson Ayşe Yılmaz, açılış 19:42, dört kişi. Mutfakta üç ürün hazırlanıyor.</AppText>
    </BottomSheet>
  );
}

/**
 * Ids start at 0 and names at 1, so id 2 is Masa 3.
 */
const TABLES = Array.from({ length: 200 }, (_, index) => ({ id: index, name: `Masa ${index + 1}` }));

const Deletion = ({ onClose }: DialogProps) => (
  <DialogFrame
    title="Menüyü Sil"
    isDanger
    confirmText="Sil"
    cancelText="Vazgeç"
    onConfirm={saveSlowly}
    onClose={onClose}
  >
    <AppText>Kahvaltı menüsü ve içindeki 24 ürün silinecek.</AppText>
  </DialogFrame>
);

function TableList({ onClose }: DialogProps) {
  const [query, setQuery] = useState('');
  // Matches part of the name and respects case. Typing 12 leaves Masa 12, 112 and 120 to 129, so
  // the badge in the header shows 12.
  const tables = TABLES.filter(({ name }) => name.includes(query));
  // Scrolling is turned off in the frame because the FlatList scrolls by itself and draws just the
  // rows near the view. The list needs no keyExtractor, as the default one finds the id.
  return (
    <DialogFrame
      form="sheet"
      title="Açık Masalar"
      icon="Clock"
      heightRatio={0.75}
      scrolls={false}
      headerExtra={<Badge tone="accent" text={tables.length} />}
      toolbar={<SearchField placeholder="Masa ara..." value={query} onChangeText={setQuery} />}
      footerExtra={<Button kind="danger" text="Masadan Çık" onPress={onClose} />}
      onConfirm={saveSlowly}
      onClose={onClose}
    >
      <FlatList
        data={tables}
        renderItem={({ item }) => <ListRow title={item.name} hasChevron style={ns.px5} onPress={fail} />}
      />
    </DialogFrame>
  );
}

const renderName = ({ name }: { name: string }) => <AppText>{name}</AppText>;

function Sorting({ onClose }: DialogProps) {
  // The function form builds the 40 rows once, on mounting. Names become the ids here, and a
  // finished drag stores the new order through setRows.
  const [rows, setRows] = useState(() => TABLES.slice(0, 40).map(({ name }) => ({ id: name, name })));
  return (
    <BottomSheet title="Masaları Sırala" heightRatio={0.9} scrolls={false} onClose={onClose}>
      <DragSortList rows={rows} renderRow={renderName} onReorder={setRows} />
    </BottomSheet>
  );
}

/**
 * Builds a component for a given number of tables. Call it at module level, as below: calling it
 * during a render would give a new component type each time and remount the dialog. The detail
 * appears where id % 3 is 0, so on Masa 1, 4 and 7, while Masa 3 is the selected one.
 */
const pickOf =
  (count: number, searchPlaceholder?: string) =>
  ({ onClose }: DialogProps) => (
    <PickDialog
      title="Masa Seçin"
      items={TABLES.slice(0, count)}
      selectedId={2}
      detailOf={({ id }) => (id % 3 ? undefined : 'Dolu, 2 adisyon')}
      searchPlaceholder={searchPlaceholder}
      onPick={({ name }) => getAlertService().success(name)}
      onClose={onClose}
    />
  );

/**
 * The keys are button texts as well as lookup names, and the speed section relies on sheet. The
 * record accepts any string, so the compiler will not report a renamed key. The three pick entries
 * cover a short list, a searchable one of 200 and an empty one whose selected id matches nothing.
 */
export const DIALOGS: Record<string, ComponentType<DialogProps>> = {
  note: Note,
  busy: Busy,
  'not ready': Unready,
  'fails with a toast': Failing,
  'taller than the screen': Long,
  sheet: Sheet,
  'settings record': SettingsRecord,
  information: Information,
  delete: Deletion,
  'fixed height list': TableList,
  'drag to sort': Sorting,
  'pick of few': pickOf(4),
  'pick of many': pickOf(200, 'Masa ara...'),
  'pick of none': pickOf(0),
};
