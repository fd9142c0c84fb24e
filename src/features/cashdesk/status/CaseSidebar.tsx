/*
 * Draws the tablet's left column: a logo, the customer accounts button, one donut card per status
 * section and a back button. The cards come from STATUS_SECTIONS, whose list key names the field
 * of caseStatus that each card shows. The logo and cards scroll, while the back button sits
 * outside the scroll view and stays visible at the bottom.
 */
import { memo } from 'react';
import { ScrollView, View } from 'react-native';
import type { CaseStatus } from '@/data/cashDesk/caseTypes';
import { Button } from '@/ui/controls/Button';
import SvgCloudLogo from '@/ui/icons/SvgCloudLogo';
import { SvgZopWhite } from '@/ui/icons/SvgZopWhite';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { TintedButton } from '../screen/TintedButton';
import { DonutChartCardInner } from './DonutChartCard';
import { STATUS_SECTIONS } from './statusSections';
import { useShowsTotals } from './useShowsTotals';

interface CaseSidebarProps {
  /**
   * While this is null the cards are still drawn: each gets undefined as its data and falls back
   * to the default payment methods.
   */
  caseStatus: CaseStatus | null;
  onOpenCustomerAccounts: () => void;
  onGoBack: () => void;
}

export const CaseSidebarInner = memo(({ caseStatus, onOpenCustomerAccounts, onGoBack }: CaseSidebarProps) => {
  const theme = useThemeTokens();
  const isDark = useIsDark();
  // A role without the right to see totals gets an empty array, so just the cards vanish and the
  // navigation around them stays usable.
  const sections = useShowsTotals() ? STATUS_SECTIONS : [];
  return (
    <View style={[ns.flex1, ns.borderR, theme.bgBase, theme.borderDefault]}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[ns.p3, ns.gap3]}>
        <View style={ns.itemsCenter}>
          {isDark ? (
            <SvgZopWhite width={130} height={48} preserveAspectRatio="xMidYMid slice" />
          ) : (
            <SvgCloudLogo width={130} height={48} />
          )}
        </View>
        <TintedButton tone="accent" icon="Users" text="Cari Hesaplar" onPress={onOpenCustomerAccounts} />
        {sections.map(({ id, title, centerLabel, list }) => (
          <DonutChartCardInner
            key={id}
            testID={`case-status-${id}`}
            title={title}
            centerLabel={centerLabel}
            data={caseStatus?.[list]}
          />
        ))}
      </ScrollView>
      <View style={[ns.p3, ns.borderT, theme.borderDefault]}>
        <Button
          kind="secondary"
          icon="ArrowLeft"
          text="Geri"
          onPress={onGoBack}
          style={theme.bgSurfaceSecondary}
        />
      </View>
    </View>
  );
});
