/*
 * Shows the toast layouts directly on the page and offers buttons that raise real ones through the
 * alert service. KINDS feeds both, so the static card and the live toast of a type carry the same
 * text.
 */
import { getAlertService } from '@/core/ports/alertService';
import { Button } from '@/ui/controls/Button';
import { toastConfig } from '@/ui/feedback/toastConfig';
import type { ToastType } from '@/ui/feedback/toasts';
import { ns } from '@/ui/theme/themeIndex';
import { Sample } from '../Sample';

/**
 * Each type is used three ways: as the React key, as the key into toastConfig and as the method
 * name on the alert service. It must exist in both of those.
 */
const KINDS: { type: ToastType; title: string; text: string }[] = [
  { type: 'success', title: 'Başarılı', text: 'Cari başarıyla eklendi' },
  { type: 'error', title: 'Hata', text: 'Bağlantı kurulamadı. İnternet bağlantınızı kontrol edin.' },
  { type: 'warning', title: 'Uyarı', text: 'Mutfak yazıcısının kağıdı azaldı' },
  { type: 'info', title: 'Bilgi', text: 'Adisyon kapatıldı' },
];
/**
 * The sentence ends with a space so that the four copies do not run together.
 */
const LONG = 'Gönderilmemiş ürünler var; masadan ayrılırsanız bu ürünler mutfağa gitmez. '.repeat(4);

/**
 * The alert service is fetched inside onPress, so it has to be ready by the press and not when the
 * page renders.
 */
export const Toasts = () => (
  <>
    <Sample name="with a title" style={ns.gap2}>
      {KINDS.map(({ type, title, text }) => (
        <Card key={type} type={type} title={title} text={text} />
      ))}
    </Sample>
    <Sample name="without" style={ns.gap2}>
      <Card type="info" text="Adisyon kapatıldı" />
    </Sample>
    <Sample name="long" style={ns.gap2}>
      <Card type="error" title={LONG} text={LONG} />
    </Sample>
    <Sample name="alert service" style={[ns.rowWrap, ns.gap2]}>
      {KINDS.map(({ type, text }) => (
        <Button key={type} kind="secondary" text={type} onPress={() => getAlertService()[type](text)} />
      ))}
    </Sample>
  </>
);

/**
 * Calls the toast's render function directly, with the text1 and text2 props it expects, so no
 * toast host is involved and the card stays on the page. Without a title, text1 is undefined.
 */
const Card = ({ type, title, text }: { type: ToastType; title?: string; text: string }) =>
  toastConfig[type]({ text1: title, text2: text });
