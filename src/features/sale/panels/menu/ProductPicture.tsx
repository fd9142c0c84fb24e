import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export function ProductPicture({ uri }: { uri: string }) {
  const theme = useThemeTokens();
  // The grid reuses this component for other products, so a failure is stored with its address.
  const [failedUri, setFailedUri] = useState<string>();
  return (
    <View style={[styles.frame, theme.bgSurfaceSecondary]}>
      {failedUri === uri ? (
        <Icon name="ImageOff" size={22} color={theme.textMuted.color} />
      ) : (
        <Image
          source={uri}
          recyclingKey={uri}
          accessibilityLabel=""
          contentFit="cover"
          cachePolicy="memory-disk"
          onError={() => setFailedUri(uri)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    width: 70,
    height: 70,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.small,
  },
});
