/*
 * Card for one printer in the settings list, with its name, address, state and a button for its
 * actions. The button only writes the printer's id to the settings store, and the page that reads
 * this id shows the action sheet, so the card needs no callback. With `printer` as its only prop,
 * `memo` lets React skip the card while that object stays the same.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Badge } from '@/ui/feedback/Badge';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { IconTile } from '../shared/IconTile';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import type { ListedPrinter } from './printerChecks';
import { isNyxPrinter } from './printerForm';

export const PrinterCard = memo(function PrinterCard({ printer }: { printer: ListedPrinter }) {
  // A ping result wins over the stored flag, as `??` passes on only for null or undefined:
  // `isReachable` false with `isActive` true gives "Pasif". Without a ping, a missing `isActive`
  // counts as active.
  const isActive = printer.isReachable ?? printer.isActive !== false;
  // A printer without address and port reads "-:0". One without an id selects null, which opens no
  // sheet.
  return (
    <Card isPadded={false} testID="settings-card" style={styles.card}>
      <IconTile icon="Printer" isPassive={!isActive} />
      <View style={styles.texts}>
        <View style={styles.address}>
          <View style={[ns.rowCenter, ns.gap1h]}>
            <AppText weight="semibold" lines={1} style={styles.name}>
              {printer.name}
            </AppText>
            {isNyxPrinter(printer) ? <Badge tone="info" text="NYX" /> : null}
          </View>
          <AppText variant="detail">{`${printer.ipAddress || '-'}:${printer.port ?? 0}`}</AppText>
        </View>
        {isActive ? (
          <Badge tone="success" icon="Wifi" text="Aktif" />
        ) : (
          <Badge tone="danger" icon="WifiOff" text="Pasif" />
        )}
      </View>
      <IconButton
        icon="MoreVertical"
        size={18}
        label={`${printer.name} işlemleri`}
        onPress={() => useSettingsUI1Store.getState().setPrinterSettSelectedId(printer.id || null)}
        style={styles.more}
      />
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10 },
  // The state moves to the next line instead of breaking the address.
  texts: { ...ns.rowCenterWrap, flex: 1, columnGap: 8, rowGap: 4 },
  address: { flexGrow: 1, flexShrink: 1, gap: 2 },
  name: { flexShrink: 1 },
  more: { marginHorizontal: -10 },
});
