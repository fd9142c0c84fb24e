/*
 * Draws the tab for the automatic start and end of day and for the mailed reports. The settings
 * come in as one props object and are handed down whole, while each section's type names the part
 * it reads. Edits go back through updater functions that spread the current record and replace one
 * member, so the sections hold no state of their own. The two operation cards share one adapter,
 * and the recipient list waits for the users to load.
 */
import { StyleSheet, View } from 'react-native';
import { toggled } from '@/core/utils/objects';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import type { MailType } from '../state/formOperations';
import type { RestaurantSettings } from '../state/useNativeRestaurantSettings';
import { OperationCardInner } from './OperationCard';
import { RestaurantAutoUsersSkeleton } from './skeletons';
import { Band, RowGrid, SectionTitleInner, SettingsCardInner, TabScroll } from './tabLayout';

/**
 * The order here is the order on screen. `mailType` is also the React key and the value handed to
 * the selection functions, so it must stay unique.
 */
const MAIL_REPORT_TYPES: { mailType: MailType; label: string; iconName: IconName }[] = [
  { mailType: 'EndofDayReport', label: 'Gün sonu raporu', iconName: 'FileText' },
  { mailType: 'ProductSalesReport', label: 'Ürün satış raporu', iconName: 'Package' },
  { mailType: 'CashReport', label: 'Kasa raporu', iconName: 'Landmark' },
  { mailType: 'DepartmentReport', label: 'Departman raporu', iconName: 'Building2' },
  { mailType: 'PersonelReport', label: 'Personel raporu', iconName: 'User' },
  { mailType: 'GiftReturnReport', label: 'İkram iade raporu', iconName: 'Gift' },
];

/**
 * Picked from the settings type, so a renamed or retyped member there shows up here as a type
 * error.
 */
type OperationsProps = Pick<
  RestaurantSettings,
  | 'automaticStartDay'
  | 'setAutomaticStartDay'
  | 'automaticEndDay'
  | 'setAutomaticEndDay'
  | 'timeZones'
  | 'emptyError'
>;
type MailReportsProps = Pick<
  RestaurantSettings,
  | 'automaticReport'
  | 'setAutomaticReport'
  | 'userEmailOptions'
  | 'isMailTypeSelected'
  | 'toggleMailType'
  | 'isLoadingUsers'
>;

export const RestaurantAutoSectionInner = (tab: OperationsProps & MailReportsProps) => (
  <TabScroll>
    <Operations {...tab} />
    <MailReports {...tab} />
  </TabScroll>
);

function Operations(tab: OperationsProps) {
  const tones = useTones();
  // Adapts one operation record to the card's props. For the start of day `timeMember` is
  // 'startTime', so a stored '08:00' becomes `timeValue`, and typing '09:00' writes `{ startTime:
  // '09:00' }` back. The end of day does the same with 'endTime'. A missing time is shown as an
  // empty string.
  const bind = (
    { isActive, timeZoneId, ...times }: OperationsProps['automaticStartDay'],
    setOperation: OperationsProps['setAutomaticStartDay'],
    timeMember: 'startTime' | 'endTime',
  ) => {
    // The part is merged into the current record, not into the one rendered, so two changes in
    // quick succession both survive and members that the card does not show are kept.
    const change = (part: object) => setOperation((current) => ({ ...current, ...part }));
    return {
      isActive,
      timeZoneId,
      timeZones: tab.timeZones,
      timeValue: times[timeMember] ?? '',
      onToggle: (isOn: boolean) => change({ isActive: isOn }),
      onTimeChange: (text: string) => change({ [timeMember]: text }),
      onTimezoneSelect: (zone: string) => change({ timeZoneId: zone }),
    };
  };
  return (
    <SettingsCardInner>
      <SectionTitleInner icon="Clock" title="Otomatik İşlemler" />
      <Band>
        <OperationCardInner
          title="Otomatik Gün Başı"
          iconName="Sun"
          iconColor={tones.warning}
          timeLabel="Başlangıç Saati"
          isTimeWrong={tab.emptyError.automaticStart}
          {...bind(tab.automaticStartDay, tab.setAutomaticStartDay, 'startTime')}
        />
        <OperationCardInner
          title="Otomatik Gün Sonu"
          iconName="Moon"
          iconColor={tones.info}
          timeLabel="Bitiş Saati"
          isTimeWrong={tab.emptyError.automaticEnd}
          {...bind(tab.automaticEndDay, tab.setAutomaticEndDay, 'endTime')}
        />
      </Band>
    </SettingsCardInner>
  );
}

/**
 * The main switch changes `isEnabled` alone. Report types and recipients stay visible and editable
 * while it is off, so a selection can be prepared or kept without being active.
 */
function MailReports(tab: MailReportsProps) {
  const tones = useTones();
  return (
    <SettingsCardInner>
      <SectionTitleInner icon="Mail" title="Gün Sonu Mail Raporları" />
      <AppText variant="detail">
        Gün sonu yapıldığında aşağıdaki raporların e-posta ile gönderilmesini seçebilirsiniz.
      </AppText>
      <SwitchRow
        title="Otomatik Rapor Aktif"
        value={tab.automaticReport.isEnabled}
        onValueChange={(isEnabled) => tab.setAutomaticReport((report) => ({ ...report, isEnabled }))}
      />
      <RowGrid>
        {MAIL_REPORT_TYPES.map(({ mailType, label, iconName }) => (
          <View key={mailType} style={styles.row}>
            <Icon name={iconName} size={18} color={tones.secondary} />
            <View style={ns.flex1}>
              <SwitchRow
                title={label}
                value={tab.isMailTypeSelected(mailType)}
                onValueChange={() => tab.toggleMailType(mailType)}
              />
            </View>
          </View>
        ))}
      </RowGrid>
      <AppText weight="bold" isHeading>
        Mail Alıcıları
      </AppText>
      <Recipients {...tab} />
    </SettingsCardInner>
  );
}

/**
 * Lists the users as checkboxes. The option's `value` is what is stored in `mails`, while `label`
 * is just displayed.
 */
function Recipients({
  isLoadingUsers,
  userEmailOptions,
  automaticReport,
  setAutomaticReport,
}: MailReportsProps) {
  // Checked before the empty case, because otherwise the text saying there are no users would
  // appear while they are still loading.
  if (isLoadingUsers) return <RestaurantAutoUsersSkeleton count={3} />;
  if (userEmailOptions.length === 0)
    return <AppText tone="subtle">Henüz kullanıcı kaydı bulunmamaktadır.</AppText>;
  return (
    <RowGrid>
      {userEmailOptions.map(({ label, value }) => {
        // Derived from the stored list on every render, so the mark cannot drift from the
        // settings.
        const isChosen = automaticReport.mails.includes(value);
        // The new list is computed from the report inside the updater. Computing it from the
        // rendered `automaticReport` could lose the first of two quick presses.
        const toggle = () =>
          setAutomaticReport((report) => ({ ...report, mails: toggled(report.mails, value) }));
        return (
          <AppPressable key={value} role="checkbox" isSelected={isChosen} onPress={toggle} style={styles.row}>
            <AppText lines={1} style={ns.flex1}>
              {label}
            </AppText>
            <ChoiceMark isChecked={isChosen} shape="square" />
          </AppPressable>
        );
      })}
    </RowGrid>
  );
}

/**
 * Shared by the report types and the recipients. The minimum height keeps short rows large enough
 * to press.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
});
