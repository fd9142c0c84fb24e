/*
 * Draws the buttons that open the layout dialogs. A press only sets a flag in the settings store,
 * which LayoutDialogs reads, so the two components share no callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/controls/Button';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { useSettingsUI2Store } from '../store/ui2/settingsUI2Store';

export function LayoutToolbar({ regionCount, tableCount }: { regionCount: number; tableCount: number }) {
  const { isTablet } = useDeviceType();
  // Read without subscribing, because only setters are needed; opening a dialog therefore does not
  // re-render the toolbar.
  const page = useSettingsUI2Store.getState();
  const style = isTablet ? undefined : styles.narrow;
  const button = (text: string, icon: IconName, show: (isShown: boolean) => void) => (
    <Button kind="secondary" text={text} icon={icon} onPress={() => show(true)} style={style} />
  );
  // The button for sorting areas appears from the first area on, but the one for sorting tables
  // needs a tablet and at least two tables.
  return (
    <View style={[ns.rowWrap, ns.gap2]}>
      <Button
        text="Yeni Alan"
        icon="Plus"
        onPress={() => page.setTableSettShowAddRegion(true)}
        style={style}
      />
      {button('Alanları Düzenle', 'Pen', page.setTableSettShowEditRegion)}
      {regionCount > 0 && button('Alanları Sırala', 'ArrowUpDown', page.setTableSettShowSortRegion)}
      {isTablet && tableCount > 1 && button('Masaları Sırala', 'ArrowUpDown', page.setTableSettShowSortTable)}
      {button('Toplu Masa', 'Copy', page.setTableSettShowAddMultipleTables)}
    </View>
  );
}

// Two buttons fit side by side on the narrowest screen.
const styles = StyleSheet.create({ narrow: { flexGrow: 1, minHeight: 44, paddingHorizontal: 8 } });
