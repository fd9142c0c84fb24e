import { useDeviceType } from '@/ui/useDeviceType';
import { SettingsMobileViewInner } from './SettingsMobileView';
import { SettingsScreenViewInner } from './SettingsScreenView';
import { useSettingsScreen } from './useSettingsScreen';

export function SettingsScreen() {
  const { isTablet } = useDeviceType();
  const settings = useSettingsScreen();
  return isTablet ? <SettingsScreenViewInner {...settings} /> : <SettingsMobileViewInner {...settings} />;
}
