/*
 * Draws a sample receipt of black monospace text on white, with two items of 10.00 and 20.00 and
 * their total. The caller's ref points at the outer view, which `runImagePrintTest` captures.
 */
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';

const RULE = '-'.repeat(23);
const INK = '#000000';

/** The picture of the image print test. It is laid out beside the screen, where only a capture sees it. */
export function TestReceipt({ ref }: { ref: Ref<View> }) {
  // Taken at render, so the printed time is that of the last render and not of the print.
  const now = new Date();
  const time = now.toLocaleTimeString('tr-TR', { hour: '2-digit', minute: '2-digit' });
  // Spaces pad each name to 16 characters so that the amounts line up, which holds only in a
  // monospace font.
  const body = [
    RULE,
    `Tarih: ${now.toLocaleDateString('tr-TR')} ${time}`,
    RULE,
    'Urun Adi        Tutar',
    'Test Urun 1     10.00',
    'Test Urun 2     20.00',
    RULE,
  ];
  const line = { color: INK, style: styles.line };
  // `collapsable={false}` keeps a native view behind the ref; Android may otherwise flatten it
  // away.
  return (
    <View ref={ref} collapsable={false} aria-hidden style={styles.paper}>
      <AppText {...line} size={20} weight="bold" align="center">
        TEST FISI
      </AppText>
      <AppText {...line}>{body.join('\n')}</AppText>
      <AppText {...line} weight="bold">
        {'TOPLAM          30.00'}
      </AppText>
      <AppText {...line}>{RULE}</AppText>
      <AppText {...line} align="center">
        ZuvORI Test Baskisi
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  paper: { position: 'absolute', top: 0, left: -10_000, width: 384, padding: 8, backgroundColor: '#ffffff' },
  line: { fontFamily: 'monospace' },
});
