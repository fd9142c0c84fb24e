import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { useThemeTokens } from '../theme/useThemeTokens';

interface PictureProps {
  uri: string | null | undefined;
  icon?: IconName;
  iconSize: number;
}

/** Fills its frame, which centres the icon that shows if there is no picture or it cannot be loaded. */
export function Picture({ uri, icon = 'ImageIcon', iconSize }: PictureProps) {
  const theme = useThemeTokens();
  // A list reuses its rows for other pictures, so a failure is stored with its address.
  const [failedUri, setFailedUri] = useState<string>();
  if (!uri || uri === failedUri) return <Icon name={icon} size={iconSize} color={theme.textSubtle.color} />;
  return (
    <Image
      source={uri}
      recyclingKey={uri}
      accessibilityLabel=""
      contentFit="cover"
      cachePolicy="memory-disk"
      onError={() => setFailedUri(uri)}
      style={StyleSheet.absoluteFill}
    />
  );
}
