/*
 * Tells the user about a finished yearly summary and an overdue end of day, or shows an empty
 * state when neither applies. findNotices decides on mount which notices exist, and a null field
 * in its result means that the notice is left out. Each notice carries a button that closes the
 * dialog and then runs the caller's action.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { isEndOfDayDue, shouldShowYearlySummaryButton } from '../notices';
import { InfoDialog } from './InfoDialog';

interface NotificationModalProps {
  visible: boolean;
  businessDate: string | null;
  onClose: () => void;
  /**
   * Without it, the summary button just closes the dialog.
   */
  onOpenYearlySummary?: () => void;
  onEndOfDay: () => void;
}

export default function NotificationModal({
  visible,
  businessDate,
  onClose,
  ...actions
}: NotificationModalProps) {
  // The lazy initialiser runs once per mount, so the notices stay as they are while the dialog is
  // open, even if midnight passes or businessDate changes. A new mount works them out again.
  const [{ summaryYear, overdueDate }] = useState(() => findNotices(businessDate));
  if (!visible) return null;

  // The order matters: this dialog is told to close before the action can open something else. The
  // outer call binds the action, and the inner function is the press handler.
  const closeAnd = (action?: () => void) => () => {
    onClose();
    action?.();
  };
  return (
    <InfoDialog
      icon="Bell"
      title="Bildirimler"
      subtitle="Sistem bildirimleri ve uyarıları"
      closeText="Kapat"
      closeKind="secondary"
      onClose={onClose}
    >
      {summaryYear && (
        <Notice tone="accent" icon="Star" title="Yıllık Özetiniz Hazır" badge="YENİ">
          <AppText variant="detail" tone="default">
            {summaryYear} yılının detaylı özetini görüntüleyin. Satışlarınızı, müşterilerinizi ve
            performansınızı keşfedin.
          </AppText>
          <Button icon="TrendingUp" text="Özeti Görüntüle" onPress={closeAnd(actions.onOpenYearlySummary)} />
        </Notice>
      )}
      {overdueDate && (
        <Notice tone="warning" icon="AlertTriangle" title="Gün Sonu Uyarısı">
          <AppText variant="detail" tone="warning">
            <Bold text="Günsonu yapmadınız!" />
            {'\n'}Lütfen gün sonunuzu yapınız. İş tarihiniz: <Bold text={overdueDate} />
          </AppText>
          <Button icon="Check" text="Gün Sonu Yap" onPress={closeAnd(actions.onEndOfDay)} />
        </Notice>
      )}
      {!summaryYear && !overdueDate && (
        <EmptyState icon="BellOff" title="Şu anda hiç bildiriminiz bulunmuyor." />
      )}
    </InfoDialog>
  );
}

/**
 * Without "as const" the values would widen to string, which the options type of
 * toLocaleDateString does not accept. The two-digit parts keep a leading zero, as in 04.02.2026.
 */
const DAY_FORMAT = { day: '2-digit', month: '2-digit', year: 'numeric' } as const;

/**
 * On 6 February 2026 summaryYear is 2025, the year before the current one. A null businessDate
 * gives no end-of-day notice, and one that is due becomes display text, such as 04.02.2026 for
 * 2026-02-04 in Turkey.
 */
const findNotices = (businessDate: string | null) => ({
  summaryYear: shouldShowYearlySummaryButton() ? new Date().getFullYear() - 1 : null,
  overdueDate:
    businessDate && isEndOfDayDue(businessDate)
      ? new Date(businessDate).toLocaleDateString('tr-TR', DAY_FORMAT)
      : null,
});

interface NoticeProps {
  tone: 'accent' | 'warning';
  icon: IconName;
  title: string;
  badge?: string;
  children: ReactNode;
}

/**
 * Lays out one notice: an icon square on the left, then the title with its optional badge above
 * the children.
 */
function Notice({ tone, icon, title, badge, children }: NoticeProps) {
  const theme = useThemeTokens();
  const { inverse } = useTones();
  // The tone changes only this background and the title's colour; the icon square and the badge
  // keep the primary fill in both cases.
  const tint = tone === 'accent' ? theme.bgPrimary50 : theme.bgWarning50;
  return (
    <View style={[ns.row, ns.gap3, ns.p3, ns.roundedXl, styles.edge, theme.borderPrimary, tint]}>
      <View style={[ns.wh40, ns.center, ns.rounded10, primaryFill]}>
        <Icon name={icon} size={20} color={inverse} />
      </View>
      <View style={[ns.flex1, ns.itemsStart, ns.gap2]}>
        <View style={[ns.rowCenterWrap, ns.wFull, ns.gap2]}>
          <AppText tone={tone} weight="bold">
            {title}
          </AppText>
          {badge && <Badge text={badge} color={inverse} {...primaryFill} />}
        </View>
        {children}
      </View>
    </View>
  );
}

const Bold = ({ text }: { text: string }) => (
  <AppText variant="inherit" weight="bold">
    {text}
  </AppText>
);

const styles = StyleSheet.create({ edge: { borderLeftWidth: 4 } });
