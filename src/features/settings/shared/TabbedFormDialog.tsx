import { Activity, type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { FormScroll } from '@/ui/layout/FormScroll';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormDialog } from './FormDialog';

interface TabbedFormDialogProps extends ComponentProps<typeof FormDialog> {
  tabs: readonly string[];
  activeTab: number;
  onTabPress: (tab: number) => void;
  /** Otherwise a tab's width follows its text. */
  hasEqualTabs?: boolean;
  /** Replaces the accent colour of the active tab. */
  tabColors?: { line: string; text: string };
}

/** Give it a `heightRatio`, so that the tabs stay in place when their content changes. */
export function TabbedFormDialog({
  tabs,
  activeTab,
  onTabPress,
  hasEqualTabs = false,
  tabColors,
  children,
  ...dialog
}: TabbedFormDialogProps) {
  const theme = useThemeTokens();
  const opened = useOpenedTabs(activeTab, children);
  const activeLine = tabColors ? { borderColor: tabColors.line } : theme.borderPrimary;
  return (
    <FormDialog {...dialog} scrolls={false}>
      <View role="tablist" style={[ns.row, ns.borderB, theme.borderDefault]}>
        {tabs.map((text, tab) => {
          const isActive = tab === activeTab;
          return (
            <AppPressable
              key={text}
              role="tab"
              isSelected={isActive}
              onPress={() => onTabPress(tab)}
              style={[styles.tab, hasEqualTabs && ns.flex1, isActive ? activeLine : styles.inactive]}
            >
              <AppText
                align="center"
                color={isActive ? tabColors?.text : undefined}
                tone={isActive ? 'accent' : 'secondary'}
                weight={isActive ? 'semibold' : 'regular'}
              >
                {text}
              </AppText>
            </AppPressable>
          );
        })}
      </View>
      {opened.map(([tab, content]) => (
        <Activity key={tab} mode={tab === activeTab ? 'visible' : 'hidden'}>
          <FormScroll contentContainerStyle={styles.content}>{content}</FormScroll>
        </Activity>
      ))}
    </FormDialog>
  );
}

/** Each tab that was open so far with its last content: its fields keep a typed text that is no valid value yet. */
function useOpenedTabs(activeTab: number, content: ReactNode) {
  const [tabs] = useState(() => new Map<number, ReactNode>());
  tabs.set(activeTab, content);
  return [...tabs];
}

const styles = StyleSheet.create({
  tab: {
    flexGrow: 1,

    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
  },
  inactive: { borderColor: 'transparent' },
  content: { padding: 20, gap: 16 },
});
