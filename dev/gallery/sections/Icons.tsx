/*
 * Shows the icons of iconNameMap with their names and narrows them by a search text. The list is
 * worked out again on each render from the searched state, so it needs no state of its own.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { Icon } from '@/ui/icons/Icon';
import { type IconName, iconNameMap } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/**
 * Object.keys is typed as string[], so the cast restores the names that Icon accepts.
 */
const names = Object.keys(iconNameMap) as IconName[];

export function Icons() {
  const [searched, setSearched] = useState('');
  const theme = useThemeTokens();
  // Matches any part of a name and ignores case: KEY finds KeyRound. Clearing the field brings all
  // icons back.
  const found = names.filter((name) => name.toLowerCase().includes(searched.toLowerCase()));
  return (
    <View style={ns.gap4}>
      <SearchField placeholder="Name" value={searched} onChangeText={setSearched} />
      <View style={[ns.rowWrap, ns.gap2]}>
        {found.map((name) => (
          <View key={name} style={styles.icon}>
            <Icon name={name} color={theme.textPrimary.color} />
            <AppText variant="caption" size={11} align="center">
              {name}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { width: 108, minHeight: 64, alignItems: 'center', gap: 6, paddingVertical: 8 },
});
