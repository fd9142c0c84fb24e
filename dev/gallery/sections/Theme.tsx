/*
 * Shows the style tokens in use and, below them, the raw colours of the matching light or dark
 * theme. Theme reads the names and hands them to Token, which looks up the token again and decides
 * how to draw it from the properties it has.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { darkTheme, lightTheme, ns, type ThemeTokens } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Sample } from '../Sample';
import { useView } from '../view';

/** Shows each token as a background, a text or a border, depending on its property. */
export function Theme() {
  const theme = useThemeTokens();
  // Picks the raw palette from the gallery's view, while the tokens above come from
  // useThemeTokens.
  const isDark = useView().scheme === 'dark';
  // Object.keys gives plain strings; the cast lets each name index the theme in Token.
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
            <AppText variant="caption">{`${name}\n${color}`}</AppText>
          </View>
        ))}
      </Sample>
    </>
  );
}

function Token({ name }: { name: keyof ThemeTokens }) {
  const theme = useThemeTokens();
  const token = theme[name];
  // A text token is drawn as sample text, and its style is kept off the box. For any other token
  // the style is applied to the box, last, so its background replaces the surface colour.
  const isText = 'color' in token;
  // A border token gets the thicker border and supplies its own colour. The rest get the default
  // border, which keeps a pale background visible. The inverse text is placed on the primary
  // background so that it can be read.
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
        {isText && (
          <AppText variant="subtitle" color={token.color}>
            Adisyon 128
          </AppText>
        )}
      </View>
      <AppText variant="caption">{`${name}\n${Object.values(token)}`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  token: { width: 148, gap: 4 },
  area: { height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
});
