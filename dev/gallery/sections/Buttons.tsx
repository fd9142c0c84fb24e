/*
 * Shows the buttons as a grid of states and kinds: 5 states with 4 kinds each make 20 buttons.
 * Separate samples follow for icon buttons and for a long text in little space. Presses do nothing
 * here.
 */
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

type ButtonProps = ComponentProps<typeof Button>;

/**
 * `Required` makes an entry without an icon a type error, so the state named for its icon needs no
 * props of its own.
 */
const KINDS: Required<Pick<ButtonProps, 'kind' | 'text' | 'icon'>>[] = [
  { kind: 'primary', text: 'Kaydet', icon: 'Check' },
  { kind: 'secondary', text: 'İptal', icon: 'X' },
  { kind: 'danger', text: 'Sil', icon: 'Trash2' },
  { kind: 'quiet', text: 'Daha Sonra', icon: 'Clock' },
];
/**
 * These props are spread after those of the kind and win over them: the undefined icon in the
 * first state removes, say, the Check of the primary button.
 */
const STATES: [string, Partial<ButtonProps>][] = [
  ['ready', { icon: undefined }],
  ['with an icon', {}],
  ['busy', { isBusy: true }],
  ['busy, with its own text', { isBusy: true, busyText: 'Kaydediliyor...' }],
  ['disabled', { disabled: true }],
];

export const Buttons = () => (
  <>
    {STATES.map(([name, state]) => (
      <Sample key={name} name={name} style={[ns.rowWrap, ns.gap2]}>
        {KINDS.map((button) => (
          <Button key={button.kind} onPress={noop} {...button} {...state} />
        ))}
      </Sample>
    ))}
    <Sample name="IconButton" style={[ns.row, ns.gap2]}>
      <IconButton icon="Settings" label="Ayarlar" onPress={noop} />
      <IconButton icon="Trash2" label="Sil" tone="danger" onPress={noop} />
      <IconButton icon="RefreshCw" label="Yenile" isBusy onPress={noop} />
      <IconButton icon="Printer" label="Yazdır" disabled onPress={noop} />
    </Sample>
    <Sample name="long text in a narrow button">
      <View style={{ width: 180 }}>
        <Button text="Değişiklikleri Kaydet ve Kapat" icon="Save" onPress={noop} />
      </View>
    </Sample>
  </>
);

const noop = () => undefined;
