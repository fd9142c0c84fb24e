/*
 * Shows the empty, error and loading views in equal frames, with and without their optional parts.
 * The error view appears once with a retry and once without, for a failure that trying again
 * cannot solve.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { Spinner } from '@/ui/feedback/Spinner';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Stands in for slow work: the promise stays pending for 1.5 seconds, then resolves and never
 * rejects.
 */
const wait = () => new Promise((resolve) => setTimeout(resolve, 1500));

export function States() {
  const theme = useThemeTokens();
  // An array, because the two theme parts are known only while rendering. Nesting it as [frame,
  // ns.center] is fine, since React Native flattens style arrays.
  const frame = [styles.frame, theme.bgSurface, theme.borderDefault];
  return (
    <View style={[ns.rowWrap, ns.gap4]}>
      <View style={frame}>
        <EmptyState title="Kayıt bulunamadı" />
      </View>
      <View style={frame}>
        <EmptyState icon="ShoppingBasket" title="Sepet boş" text="Eklemek için bir ürüne dokunun">
          <Button kind="secondary" icon="Plus" text="Ürün Ekle" onPress={wait} />
        </EmptyState>
      </View>
      <View style={frame}>
        <ErrorState text="Masalar yüklenemedi" onRetry={wait} />
      </View>
      <View style={frame}>
        <ErrorState text="Bu sayfayı görme yetkiniz yok" />
      </View>
      <View style={[frame, ns.center]}>
        <SvgCloudLogo />
      </View>
      <View style={[frame, ns.center]}>
        <Spinner size="large" />
      </View>
    </View>
  );
}

/**
 * The minimum height gives the small logo and spinner room to be centred, while longer content can
 * still grow.
 */
const styles = StyleSheet.create({
  frame: { width: 360, maxWidth: '100%', minHeight: 260, borderWidth: 1, borderRadius: 12 },
});
