import { View } from 'react-native';
import { AppText, type TextVariant } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import type { WeatherInfo } from '@/ui/store/screenStateSlice';
import { colors, ns } from '@/ui/theme/themeIndex';

interface WeatherLineProps {
  weather: WeatherInfo;
  iconSize: number;
  variant: TextVariant;
}

export const WeatherLine = ({ weather, iconSize, variant }: WeatherLineProps) => (
  <View style={[ns.rowCenter, ns.gap1]}>
    {getWeatherIcon(weather.weatherType, iconSize)}
    <AppText variant={variant} tone="secondary">
      {weather.cityName} {weather.temperature}°
    </AppText>
  </View>
);

export function getWeatherIcon(weatherType?: string, size = 20) {
  const name = ICONS.get(weatherType?.toLowerCase()) ?? 'CloudSun';
  return <Icon name={name} size={size} color={name === 'Sun' ? colors.warning[400] : colors.gray[500]} />;
}

const ICONS = new Map<string | undefined, IconName>([
  ['rain', 'CloudRain'],
  ['drizzle', 'CloudRain'],
  ['clouds', 'Cloud'],
  ['snow', 'CloudSnow'],
  ['clear', 'Sun'],
  ['thunderstorm', 'CloudLightning'],
  ['mist', 'CloudFog'],
  ['fog', 'CloudFog'],
]);
