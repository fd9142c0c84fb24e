import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { endTouches, useSurface } from '../controls/strayTap';
import { ns } from '../theme/atomicStyles';
import { useThemeTokens } from '../theme/useThemeTokens';
import { KeyboardAvoider } from './KeyboardAvoider';
import { useSafeAreaPadding } from './safeArea';

interface ScreenProps {
  /** Pinned above the content; usually a `ScreenHeader`. */
  header?: ReactNode;
  /** Pinned below the content and above the keyboard. */
  footer?: ReactNode;
  /** Leave off for content with its own list. */
  scrolls?: boolean;
  scrollRef?: Ref<ScrollView>;
  /** Covers the whole window, system bars included; use it for another background. */
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  footerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** The root of every screen: background, safe area and keyboard handling. */
export function Screen({
  header,
  footer,
  scrolls = false,
  scrollRef,
  style,
  contentStyle,
  footerStyle,
  testID,
  children,
}: ScreenProps) {
  useSurface();
  const theme = useThemeTokens();
  const safeArea = useSafeAreaPadding();
  return (
    <KeyboardAvoider style={[theme.bgScreen, style]}>
      <View style={[ns.flex1, safeArea]} testID={testID} onStartShouldSetResponderCapture={endTouches}>
        {header}
        {scrolls ? (
          <ScrollView
            ref={scrollRef}
            style={ns.flex1}
            contentContainerStyle={[ns.grow, contentStyle]}
            keyboardShouldPersistTaps="handled"
          >
            {children}
          </ScrollView>
        ) : (
          <View style={[ns.flex1, contentStyle]}>{children}</View>
        )}
        {footer ? (
          <View style={[styles.footer, theme.bgSurface, theme.borderDefault, footerStyle]}>{footer}</View>
        ) : null}
      </View>
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 8, paddingVertical: 12, paddingHorizontal: 16, borderTopWidth: 1 },
});
