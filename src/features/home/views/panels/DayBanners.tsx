import { View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { HomeViewProps } from '../homeViewProps';

type DayBannersProps = Pick<HomeViewProps, 'createStatus' | 'showEndOfDayWarning' | 'isEmptyMenu'>;

export function DayBanners({ createStatus, showEndOfDayWarning, isEmptyMenu }: DayBannersProps) {
  if (createStatus)
    return <Banner tone="accent" text="Gün başı yapılmamış. Satış ve kasa işlemleri yapılamaz." />;
  return (
    <>
      {showEndOfDayWarning && (
        <Banner tone="warning" text="İş günü 24 saati aştı. Lütfen gün sonu yapınız." />
      )}
      {isEmptyMenu && <Banner tone="info" text="Departmanda menü veya ürün bulunmamaktadır." />}
    </>
  );
}

const TINTS = { accent: 'bgPrimary50', warning: 'bgWarning50', info: 'bgInfo50' } as const;

function Banner({ tone, text }: { tone: keyof typeof TINTS; text: string }) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <View style={[ns.rowCenter, ns.gap2, ns.p3, ns.roundedXl, theme[TINTS[tone]]]}>
      <Icon name={tone === 'info' ? 'Info' : 'AlertTriangle'} size={18} color={tones[tone]} />
      <AppText variant="label" tone={tone} style={ns.flex1}>
        {text}
      </AppText>
    </View>
  );
}
