/*
 * A full form screen with a header, a header action, scrolling fields and a fixed set of labels.
 * Nothing is saved: the back, delete and save handlers all do nothing.
 */
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Screen } from '@/ui/layout/Screen';
import { ScreenHeader } from '@/ui/layout/ScreenHeader';
import { ns } from '@/ui/theme/themeIndex';

/**
 * Nine fields make the content long enough to scroll on a small window. Labels are also the keys,
 * so they must differ.
 */
const LABELS = ['Ad', 'Soyad', 'Telefon', 'E-posta', 'Vergi Dairesi', 'Vergi No', 'İl', 'İlçe', 'Adres'];
const noop = () => undefined;

export const ScreenSample = () => (
  <Screen
    scrolls
    contentStyle={[ns.p4, ns.gap4]}
    header={
      <ScreenHeader title="Müşteri Bilgileri" subtitle="Kadıköy Şubesi" onBack={noop}>
        <IconButton icon="Trash2" label="Sil" tone="danger" onPress={noop} />
      </ScreenHeader>
    }
    footer={<Button text="Kaydet" onPress={noop} />}
  >
    {LABELS.map((label) => (
      <TextField key={label} label={label} />
    ))}
  </Screen>
);
