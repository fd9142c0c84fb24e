/*
 * Puts a product's image on a tinted square of 70 by 70, whose hidden overflow cuts the image to
 * the rounded corners, and names the icon that Picture receives.
 */
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/ui/controls/Picture';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export const ProductPicture = ({ uri }: { uri: string }) => (
  <View style={[styles.frame, useThemeTokens().bgSurfaceSecondary]}>
    <Picture uri={uri} icon="ImageOff" iconSize={22} />
  </View>
);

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
