import { View } from 'react-native';
import { SkeletonBar } from '@/ui/skeletons/skeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { restaurantCard } from './PlatformSection';

export function RestaurantCardSkeleton() {
  const theme = useThemeTokens();
  return (
    <View style={[restaurantCard, theme.borderDefault]}>
      <SkeletonBar width={8} height={8} />
      <View style={[ns.flex1, ns.gap2]}>
        <SkeletonBar width="35%" height={11} />
        <SkeletonBar width="65%" height={15} />
      </View>
      <SkeletonBar width={40} height={12} />
      <SkeletonBar width={44} height={26} borderRadius={13} />
    </View>
  );
}
