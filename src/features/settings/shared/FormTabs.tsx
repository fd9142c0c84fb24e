import { Activity, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { FormScroll } from '@/ui/layout/FormScroll';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export interface FormTabsProps {
  titles: readonly string[];
  activeTab: number;
  onOpen: (tab: number) => void;
  /** Otherwise a tab's width follows its text. */
  hasEqualTabs?: boolean;
  /** Replaces the accent colour of the active tab. */
  tabColors?: { line: string; text: string };
}

/** Give the dialog a `heightRatio`, so that the tabs stay in place when their content changes. */
export function FormTabs({
  titles,
  activeTab,
  onOpen,
  hasEqualTabs = false,
  tabColors,
  children,
}: FormTabsProps & { children: ReactNode }) {
  const theme = useThemeTokens();
  const opened = useOpenedTabs(activeTab, children);
  const activeLine = tabColors ? { borderColor: tabColors.line } : theme.borderPrimary;
  return (
    <>
      <View role="tablist" style={[ns.row, ns.borderB, theme.borderDefault]}>
        {titles.map((text, tab) => {
          const isActive = tab === activeTab;
          return (
            <AppPressable
              key={text}
              role="tab"
              isSelected={isActive}
              onPress={() => onOpen(tab)}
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
    </>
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
