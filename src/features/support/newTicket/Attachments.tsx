/*
 * Offers one tile for images and one for videos, and lists the files uploaded so far. A press on a
 * tile starts picking and uploading in the hook, whose busy flag for that kind turns the tile into
 * a waiting state. Finished files come back through the hook's list and appear as rows that can be
 * removed.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FieldLabel } from './FieldLabel';
import { formatFileSize } from './ticketForm';
import { type UploadedSupportFile, useFileUpload } from './useFileUpload';

/** The two pickers and the list of uploaded files. */
export function Attachments({ isTablet }: { isTablet: boolean }) {
  // The list and both flags live in the UI store, so they outlast this component. Discarding the
  // draft is what empties the list.
  const { uploadedFiles, isImageUploading, isVideoUploading, pickImage, pickVideo, removeFile } =
    useFileUpload();
  // Rows are keyed by attachment id but removed by position. The list must therefore be shown in
  // the order of the store, without sorting or filtering, or the wrong file would be removed.
  return (
    <View style={ns.gap2}>
      <FieldLabel icon="Upload" text="Dosya Ekle (Opsiyonel)" />
      <View style={[isTablet && ns.row, ns.gap2]}>
        <Tile icon="Image" name="Görsel" hint="PNG, JPG, GIF" isBusy={isImageUploading} onPress={pickImage} />
        <Tile icon="Video" name="Video" hint="MP4, AVI, MOV" isBusy={isVideoUploading} onPress={pickVideo} />
      </View>
      {uploadedFiles.length > 0 && (
        <AppText variant="label" style={ns.mt2}>
          Yüklenen Dosyalar ({uploadedFiles.length})
        </AppText>
      )}
      {uploadedFiles.map((file, index) => (
        <FileRow key={file.attachmentId} file={file} onRemove={() => removeFile(index)} />
      ))}
    </View>
  );
}

interface TileProps {
  icon: IconName;
  name: string;
  hint: string;
  /**
   * Covers one kind only: while an image uploads, the video tile can still be pressed.
   */
  isBusy: boolean;
  onPress: () => void;
}

/**
 * Spinner and icon take turns in the same box above the text, and the tile is disabled while busy
 * so that a second pick of the same kind can't be started from it.
 */
function Tile({ icon, name, hint, isBusy, onPress }: TileProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <AppPressable disabled={isBusy} onPress={onPress} style={[styles.tile, theme.borderMedium]}>
      <View style={[ns.wh28, ns.center]}>
        {isBusy ? <Spinner /> : <Icon name={icon} size={24} color={tones.accent} />}
      </View>
      <AppText weight="semibold">{isBusy ? 'Yükleniyor...' : name}</AppText>
      <AppText variant="caption">{hint}</AppText>
    </AppPressable>
  );
}

/**
 * The file name is part of the remove button's label, so that a screen reader can tell the rows
 * apart. A file whose size the picker did not report is stored with size 0 and reads "0 Bytes".
 */
function FileRow({ file, onRemove }: { file: UploadedSupportFile; onRemove: () => void }) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <Card isPadded={false} style={[ns.rowCenter, ns.gap3, ns.pl3, ns.py1]}>
      <View style={[styles.fileBadge, theme.bgPrimary50]}>
        <Icon name={file.type === 'image' ? 'Image' : 'Video'} size={16} color={tones.accent} />
      </View>
      <View style={ns.flex1}>
        <AppText variant="label" tone="default" lines={1}>
          {file.name}
        </AppText>
        <AppText variant="caption">{formatFileSize(file.size)}</AppText>
      </View>
      <IconButton icon="X" size={18} label={`${file.name} dosyasını kaldır`} onPress={onRemove} />
    </Card>
  );
}

/**
 * Growing from the width of their content, the two tiles fill the row when they stand side by side
 * on a tablet.
 */
const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 2,
    padding: 12,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: radius.card,
  },
  fileBadge: { ...ns.center, width: 32, height: 32, borderRadius: radius.small },
});
