import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { type SectionName, sections } from './sections';
import { show, useView } from './view';

/** At the side, or on top of a phone. */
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

function SectionLink({ name }: { name: SectionName }) {
  const theme = useThemeTokens();
  const isShown = useView().section === name;
  return (
    <Pressable
      onPress={() => show({ section: name, dialog: '' })}
      role="link"
      style={[styles.link, isShown && theme.bgPrimary50]}
    >
      <Text style={[ns.textSm, isShown ? [ns.fontSemibold, theme.textAccent] : theme.textPrimary]}>
        {sections[name].title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0 },
  side: { width: 200, borderRightWidth: 1 },
  top: { borderBottomWidth: 1 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 8 },
});
