import { StyleSheet, Text, View } from 'react-native';
import { darkTheme, lightTheme, ns, type ThemeTokens } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Sample } from '../Sample';
import { useView } from '../view';

/** Every token as it is used: backgrounds as fields, texts as texts, borders as frames. */
export function Theme() {
  const theme = useThemeTokens();
  const isDark = useView().scheme === 'dark';
  const names = Object.keys(theme) as (keyof ThemeTokens)[];
  return (
    <>
      <Sample name="getTheme" style={[ns.rowWrap, ns.gap3]}>
        {names.map((name) => (
          <Token key={name} name={name} />
        ))}
      </Sample>
      <Sample name={isDark ? 'darkTheme' : 'lightTheme'} style={[ns.rowWrap, ns.gap3]}>
        {Object.entries(isDark ? darkTheme : lightTheme).map(([name, color]) => (
          <View key={name} style={styles.token}>
            <View style={[styles.area, ns.border, theme.borderDefault, { backgroundColor: color }]} />
            <Text style={[ns.textXs, theme.textSecondary]}>{`${name}\n${color}`}</Text>
          </View>
        ))}
      </Sample>
    </>
  );
}

function Token({ name }: { name: keyof ThemeTokens }) {
  const theme = useThemeTokens();
  const token = theme[name];
  const isText = 'color' in token;
  const frame = 'borderColor' in token ? ns.border2 : [ns.border, theme.borderDefault];
  return (
    <View style={styles.token}>
      <View
        style={[
          styles.area,
          name === 'textInverse' ? theme.bgPrimary : theme.bgSurface,
          frame,
          !isText && token,
        ]}
      >
        {isText && <Text style={[ns.textBase, ns.fontSemibold, token]}>Adisyon 128</Text>}
      </View>
      <Text style={[ns.textXs, theme.textSecondary]}>{`${name}\n${Object.values(token)}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  token: { width: 148, gap: 4 },
  area: { height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
});
