import { View } from 'react-native';
import { AppText, type TextVariant } from '@/ui/controls/AppText';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { ns } from '@/ui/theme/themeIndex';
import type { HomeViewProps } from '../homeViewProps';

/** The screen has no visible title, so the logo is its heading for screen readers. */
export const HomeLogo = (size: { width: number; height: number }) => (
  <View accessible role="heading" aria-label="Ana Sayfa" style={ns.selfCenter}>
    <SvgCloudLogo {...size} />
  </View>
);

export const Greeting = ({ userName, variant }: { userName?: string; variant: TextVariant }) =>
  userName ? (
    <AppText variant={variant} align="center">
      Merhaba, {userName}
    </AppText>
  ) : null;

export function PlaceLine({ branchName, terminalName }: Pick<HomeViewProps, 'branchName' | 'terminalName'>) {
  const place = [branchName, terminalName].filter(Boolean).join('  •  ');
  return place ? (
    <AppText variant="detail" align="center" lines={1}>
      {place}
    </AppText>
  ) : null;
}
