/*
 * Provides a sideways scrolling strip and the tab to put inside it. Neither holds the selection:
 * the caller tells each tab whether it is active. The strip has the tablist role and the tabs have
 * the tab role, so they are meant to be used together.
 */
import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface TabStripProps {
  label: string;
  children: ReactNode;
  scrollRef?: Ref<ScrollView>;
}

/** A row of tabs that scrolls sideways. */
export const TabStrip = ({ label, children, scrollRef }: TabStripProps) => (
  <ScrollView
    ref={scrollRef}
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.strip}
  >
    <View role="tablist" aria-label={label} style={styles.tabs}>
      {children}
    </View>
  </ScrollView>
);

/**
 * onLayout reports the tab's place, which a parent can combine with the strip's scrollRef to
 * scroll to that tab.
 */
interface TabProps extends Pick<ViewProps, 'onLayout'> {
  label: string;
  isActive: boolean;
  onPress: () => void;
  textSize: number;
  style: StyleProp<ViewStyle>;
}

export function Tab({ label, isActive, onPress, textSize, style, onLayout }: TabProps) {
  const theme = useThemeTokens();
  // The active tab makes its border transparent instead of dropping it, so the border still counts
  // in the layout. The caller's style comes after this one and wins where both set the same
  // property.
  const box = isActive ? [primaryFill, styles.active] : [theme.bgSurfaceSecondary, theme.borderDefault];
  return (
    <AppPressable
      role="tab"
      isSelected={isActive}
      onPress={onPress}
      onLayout={onLayout}
      style={[styles.tab, box, style]}
    >
      <AppText size={textSize} weight="medium" lines={1} tone={isActive ? 'inverse' : 'default'}>
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  strip: { flex: 1 },
  tabs: { flexDirection: 'row', gap: 8 },
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: 220,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  active: { borderColor: 'transparent' },
});
