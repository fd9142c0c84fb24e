/*
 * Lays out the gallery: the section list, the controls and the content of the chosen section, with
 * an optional phone frame beside it. What appears follows from `useView`. The frame loads the
 * gallery again with `bare` set, which drops the list and controls, and with `phone` cleared, so
 * that it does not contain a frame of its own.
 */
import { createElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QuestionHost } from '@/ui/feedback/QuestionHost';
import { ToastHost } from '@/ui/feedback/ToastHost';
import { DarkSchemeProvider } from '@/ui/theme/DarkSchemeContext';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { Controls } from './Controls';
import { SectionList } from './SectionList';
import { type SectionName, sections } from './sections';
import { addressOf, useView } from './view';

export const Gallery = () => (
  <DarkSchemeProvider>
    <GalleryPage />
  </DarkSchemeProvider>
);

function GalleryPage() {
  const { section, textSize, bare, phone } = useView();
  const { isTablet } = useDeviceType();
  const theme = useThemeTokens();
  // An unknown or missing section name falls back to the colours.
  const { Content, fills } = sections[section as SectionName] ?? sections.colors;

  // Content that fills the page needs a bounded height, which a scroll view would not give it. The
  // key on the scroll view makes another section start at the top.
  const page = fills ? (
    <View style={ns.flex1}>
      <Content />
    </View>
  ) : (
    <ScrollView key={section} style={ns.flex1} contentContainerStyle={ns.p4} tabIndex={0}>
      <Content />
    </ScrollView>
  );
  // The key mounts everything anew when the text size changes, so that texts already drawn are
  // drawn again.
  return (
    <View key={textSize} style={[ns.flex1, isTablet && ns.row, theme.bgScreen]}>
      {!bare && <SectionList />}
      <View style={ns.flex1}>
        {!bare && <Controls />}
        <View style={ns.flex1Row}>
          {page}
          {phone ? <Phone /> : null}
        </View>
      </View>
      <QuestionHost />
      <ToastHost />
    </View>
  );
}

/** The same section in a phone-width frame. */
const Phone = () =>
  createElement('iframe', {
    title: 'Phone',
    src: addressOf({ bare: '1', phone: '' }),
    style: StyleSheet.flatten(styles.phone),
  });

/**
 * The zero width removes the browser's own border around an iframe; the left line is then added
 * back.
 */
const styles = StyleSheet.create({
  phone: {
    width: 400,
    height: '100%',
    borderWidth: 0,
    borderLeftWidth: 1,
    borderStyle: 'solid',
    borderColor: colors.gray[400],
  },
});
