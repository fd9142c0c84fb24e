/*
 * Lists the sections as links, taking both names and order from the keys of `sections`, so a new
 * entry there appears here without further work. A press hands the name to `show`, and the link
 * whose name equals the section in `useView` is highlighted.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { type SectionName, sections } from './sections';
import { show, useView } from './view';

/** A sidebar on tablets, a top bar on phones. */
export function SectionList() {
  const { isTablet } = useDeviceType();
  const theme = useThemeTokens();
  return (
    <ScrollView
      horizontal={!isTablet}
      style={[styles.list, isTablet ? styles.side : styles.top, theme.bgSurface, theme.borderDefault]}
      contentContainerStyle={ns.p2}
    >
      {(Object.keys(sections) as SectionName[]).map((name) => (
        <SectionLink key={name} name={name} />
      ))}
    </ScrollView>
  );
}

/**
 * A press also clears `dialog`, so that a dialog named for the previous section does not carry
 * over to the next.
 */
function SectionLink({ name }: { name: SectionName }) {
  const theme = useThemeTokens();
  const isShown = useView().section === name;
  return (
    <AppPressable
      onPress={() => show({ section: name, dialog: '' })}
      role="link"
      isSelected={isShown}
      style={[styles.link, isShown && theme.bgPrimary50]}
    >
      <AppText variant="label" tone={isShown ? 'accent' : 'default'}>
        {sections[name].title}
      </AppText>
    </AppPressable>
  );
}

/**
 * Without the zero grow and shrink the list would share in the free space or be squeezed by the
 * page beside it.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0 },
  side: { width: 200, borderRightWidth: 1 },
  top: { borderBottomWidth: 1 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 8 },
});
