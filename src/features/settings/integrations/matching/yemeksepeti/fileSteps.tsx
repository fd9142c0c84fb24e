/*
 * Draws the step that picks a menu file and the step that stands for the finished spreadsheet.
 * File name, progress and remaining time come from the 'Ys' slice, while picking and dropping are
 * left to the callbacks of the caller. The card under the picker appears once the slice holds a
 * file and goes when it is dropped.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useMatchSlice } from '../frame/editorState';
import { formatFileSize } from './uploadProgress';

/**
 * The 10 MB text is just a label; pickFile in useMenuUpload.ts enforces the limit.
 */
export function UploadStep({ onPick, onDrop }: { onPick: () => void; onDrop: () => void }) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={ns.gap3}>
      <Card onPress={onPick} style={[styles.picker, theme.borderMedium]}>
        <Icon name="Upload" size={32} color={tones.accent} />
        <AppText weight="semibold">Dosya Seç</AppText>
        <AppText variant="detail">.xlsx (maks. 10 MB)</AppText>
      </Card>
      <FileCard onDrop={onDrop} />
    </View>
  );
}

export function DownloadStep() {
  // A missing or empty name falls through to the fixed title.
  const fileName = useMatchSlice('Ys', (slice) => slice.fileMeta?.name);
  return (
    <Card>
      <EmptyState
        icon="FileSpreadsheet"
        title={fileName || 'Excel Dosyasını İndir'}
        text="Lütfen ilgili Excel dosyasını indirip, Yemeksepeti Entegrasyon birimine gönderiniz."
      />
    </Card>
  );
}

/**
 * While remainingTime is empty the bullet is left out. A file of 1536 bytes after one tick reads
 * "1.5 KB • 1 saniye kaldı".
 */
function FileCard({ onDrop }: { onDrop: () => void }) {
  const theme = useThemeTokens();
  const tones = useTones();
  const file = useMatchSlice('Ys', (slice) => slice.fileMeta);
  const percent = useMatchSlice('Ys', (slice) => slice.uploadProgress);
  const remainingTime = useMatchSlice('Ys', (slice) => slice.remainingTime);
  // This return has to stay below the hooks, because React needs them in the same order with and
  // without a file.
  if (!file) return null;
  return (
    <Card style={ns.gap2}>
      <View style={[ns.rowCenter, ns.gap3]}>
        <Icon name="FileSpreadsheet" size={28} color={tones.success} />
        <View style={ns.flex1}>
          <AppText weight="semibold" lines={1}>
            {file.name}
          </AppText>
          <AppText variant="detail">{`${formatFileSize(file.size)} ${remainingTime && `• ${remainingTime}`}`}</AppText>
        </View>
        <IconButton icon="X" size={18} label="Dosyayı kaldır" onPress={onDrop} />
      </View>
      <View
        role="progressbar"
        aria-label="Yükleme"
        aria-valuenow={Math.round(percent)}
        style={[styles.bar, theme.divider]}
      >
        <View style={[styles.fill, { width: `${percent}%` }]} />
      </View>
    </Card>
  );
}

/**
 * The clipping on bar gives the fill its rounded ends.
 */
const styles = StyleSheet.create({
  picker: { alignItems: 'center', gap: 4, paddingVertical: 32, borderWidth: 2, borderStyle: 'dashed' },
  bar: { height: 4, borderRadius: 2, overflow: 'hidden' },
  fill: { height: 4, backgroundColor: '#12b76a' },
});
