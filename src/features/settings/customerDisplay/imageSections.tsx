/*
 * Renders the image parts of the edit dialog: the logo and the list of campaign images. Both show
 * what the form gives them and pass each press on to `editor`, so neither keeps images of its own.
 * Only the upload's busy flag comes from elsewhere, a shared store. The campaign section decides
 * which moves a row offers, and the row draws its arrows accordingly.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import type { CustomerScreenImage } from '@/data/customerScreen/customerScreenTypes';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useSettingsUI5Store } from '../store/ui5/settingsUI5Store';
import { MAX_CAMPAIGN_IMAGES, resolveScreenImageUri } from './displayRules';
import type { DisplayEditor } from './useDisplayEditor';

export function LogoSection({
  logo,
  hasError,
  editor,
}: {
  logo: string;
  hasError: boolean;
  editor: DisplayEditor;
}) {
  const theme = useThemeTokens();
  // The logo has no input that could be marked as wrong, so the whole section carries the ref and
  // its heading turns to the danger tone.
  const outer = useInvalidField(hasError);
  // Undefined for an empty logo, in which case the upload card replaces the picture and its two
  // buttons. The card and 'Değiştir' start the same `pickLogo`.
  const uri = resolveScreenImageUri(logo);
  return (
    <View ref={outer} style={[styles.section, theme.borderDefault]}>
      <AppText weight="semibold" isHeading tone={hasError ? 'danger' : undefined}>
        Logo
      </AppText>
      {uri ? (
        <View style={[ns.rowCenter, ns.gap4]}>
          <Image
            source={uri}
            accessibilityLabel="Logo"
            contentFit="contain"
            style={[styles.logo, theme.bgSurfaceSecondary]}
          />
          <View style={ns.gap2}>
            <Button kind="secondary" icon="Upload" text="Değiştir" onPress={editor.pickLogo} />
            <Button kind="danger" icon="Trash2" text="Kaldır" onPress={editor.removeLogo} />
          </View>
        </View>
      ) : (
        <Card label="Logo Yükle" onPress={editor.pickLogo} style={[styles.upload, theme.borderMedium]}>
          <Icon name="Upload" size={24} color={theme.textSubtle.color} />
          <AppText weight="semibold">Logo Yükle</AppText>
          <AppText variant="caption">JPG, PNG - Maks. 5MB</AppText>
        </Card>
      )}
    </View>
  );
}

/**
 * Rows are keyed by id, with the position as a fallback for an image that has none. A move passes
 * the position at the time of the press, while a deletion passes the image itself, because
 * positions can shift before the deletion is finished.
 */
export function CampaignSection({
  images,
  editor,
}: {
  images: CustomerScreenImage[];
  editor: DisplayEditor;
}) {
  const theme = useThemeTokens();
  // Blocks a second upload while one is running. Moving and deleting stay possible meanwhile, so
  // the list may have changed by the time the upload is answered.
  const isLoading = useSettingsUI5Store((store) => store.su5CustomerScreenEditForm.imageLoading);
  return (
    <View style={[styles.section, theme.borderDefault]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <AppText weight="semibold" isHeading style={ns.flex1}>
          {`Kampanya Resimleri (${images.length}/${MAX_CAMPAIGN_IMAGES})`}
        </AppText>
        <Button
          kind="secondary"
          icon="ImagePlus"
          text="Ekle"
          isBusy={isLoading}
          disabled={isLoading || images.length >= MAX_CAMPAIGN_IMAGES}
          onPress={editor.addImage}
        />
      </View>
      {images.map((image, at) => (
        <ImageRow
          key={image.id || at}
          image={image}
          onUp={at > 0 ? () => editor.moveImage(at, -1) : undefined}
          onDown={at < images.length - 1 ? () => editor.moveImage(at, 1) : undefined}
          onDelete={() => editor.deleteImage(image)}
        />
      ))}
    </View>
  );
}

/**
 * A missing `onUp` or `onDown` means that the row is at that end of the list. Of three images the
 * first gets only `onDown` and the last only `onUp`; a single image gets neither.
 */
interface ImageRowProps {
  image: CustomerScreenImage;
  onUp?: () => void;
  onDown?: () => void;
  onDelete: () => void;
}

/**
 * The buttons sit at the right edge because the name takes the free width. The up arrow is the
 * leftmost of them, so leaving it out only gives the name more room. Leaving out the down arrow
 * would shift the up arrow to the right, so an empty view fills its place. The image's name is
 * part of each button's label, which tells the rows apart for a screen reader and for the tests.
 */
function ImageRow({ image: { imageUrl, imageName }, onUp, onDown, onDelete }: ImageRowProps) {
  // Without an address only the thumbnail is left out; the row can still be moved and deleted.
  const uri = resolveScreenImageUri(imageUrl);
  return (
    <View style={ns.rowCenter}>
      {uri ? <Image source={uri} accessibilityLabel="" contentFit="cover" style={styles.thumbnail} /> : null}
      <AppText variant="label" tone="default" lines={1} style={ns.flex1}>
        {imageName}
      </AppText>
      {onUp ? <IconButton icon="ChevronUp" label={`${imageName}: yukarı taşı`} onPress={onUp} /> : null}
      {onDown ? (
        <IconButton icon="ChevronDown" label={`${imageName}: aşağı taşı`} onPress={onDown} />
      ) : (
        <View style={styles.noButton} />
      )}
      <IconButton icon="Trash2" size={18} tone="danger" label={`${imageName}: sil`} onPress={onDelete} />
    </View>
  );
}

/**
 * `noButton` takes the place of an arrow, so its width has to follow the width of an `IconButton`.
 */
const styles = StyleSheet.create({
  section: { gap: 8, paddingTop: 16, borderTopWidth: 1 },
  logo: { width: 104, height: 104, borderRadius: radius.control },
  upload: { alignItems: 'center', gap: 4, borderStyle: 'dashed' },
  thumbnail: { width: 40, height: 40, marginRight: 8, borderRadius: radius.small },
  // Keeps the arrows of all rows in their columns.
  noButton: { width: 44 },
});
