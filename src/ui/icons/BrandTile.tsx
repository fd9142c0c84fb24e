import { View } from 'react-native';
import { useIsDark } from '../theme/DarkSchemeContext';
import { radius } from '../theme/radius';
import { ns } from '../theme/themeIndex';
import { useTones } from '../theme/tones';
import { Icon } from './Icon';
import type { IconName } from './iconNames';

interface BrandTileProps {
  icon: IconName;
  /** Six hexadecimal digits after "#". */
  color: string;
  size: number;
  /** The two alpha digits of the tint. */
  alpha: string;
}

/** An icon on a tint of its own colour. The dark scheme fills the tile, as a dark icon would not show there. */
export function BrandTile({ icon, color, size, alpha }: BrandTileProps) {
  const isDark = useIsDark();
  const { inverse } = useTones();
  const backgroundColor = isDark ? color : color + alpha;
  return (
    <View style={[ns.center, { width: size, height: size, borderRadius: radius.control, backgroundColor }]}>
      <Icon name={icon} size={size / 2} color={isDark ? inverse : color} />
    </View>
  );
}
