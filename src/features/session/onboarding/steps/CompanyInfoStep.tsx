/*
 * Collects the company details of the onboarding wizard: type, working hours, city and tax data.
 * The input lives in a draft form in the onboarding store, and the fields read it from there and
 * write their changes straight back. When the step mounts, the draft is refilled from the company
 * confirmed earlier; the confirm button turns the draft into that company and moves on to step 5.
 * Edits left unconfirmed are therefore overwritten the next time the step mounts.
 */
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COMPANY_TYPES } from '@/core/constants/options';
import { CITIES } from '@/core/constants/places';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { TextField } from '@/ui/controls/fields/TextField';
import { TimeField } from '@/ui/controls/fields/TimeField';
import { Icon } from '@/ui/icons/Icon';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import {
  isFormComplete,
  MAX_TAX_NUMBER,
  maskTaxNumber,
  maskTaxOffice,
  toCompany,
  toCompanyForm,
} from '../companyForm';
import { useOnboardingStore } from '../onboardingStore';
import { StepPage } from '../StepPage';
import { CityDialog } from './CityDialog';

export function CompanyInfoStep() {
  // A layout effect runs before the first paint, so a draft left over from an earlier mount is
  // replaced before the user can see it. The empty list limits it to once per mount; running it
  // again later would wipe what the user is typing.
  useLayoutEffect(showConfirmedCompany, []);
  const form = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm);
  // Read without a subscription, because just actions are taken here. The selector above is what
  // re-renders the step when the form changes.
  const { setOnboardingCompanyInfosField: setField, setOnboardingCurrentStep } =
    useOnboardingStore.getState();
  const { isTablet } = useDeviceType();
  // On a tablet the two fields of a pair share a row; elsewhere the second entry is `false`, which
  // React Native ignores in a style array, so they stack.
  const pair = [ns.gap4, isTablet && ns.row];

  return (
    <StepPage
      title="İşletme Bilgileri"
      subtitle="İşletmenizi hazır hale getirebilmemiz için aşağıdaki bilgileri doğru bir şekilde girmelisiniz."
      onBack={() => setOnboardingCurrentStep(3)}
      button={{ disabled: !isFormComplete(form), onPress: confirmCompany }}
    >
      <View style={ns.gap4}>
        <CompanyTypeRow chosen={form.selectedCompanyType} />
        <View style={[ns.row, ns.gap4]}>
          <CompanyTimeField label="Açılış Saati" placeholder="09:00" field="openingTime" />
          <CompanyTimeField label="Kapanış Saati" placeholder="22:00" field="closingTime" />
        </View>
        <View style={pair}>
          <TextField label="Ülke" value="Türkiye" editable={false} style={isTablet && ns.flex1} />
          <CityField code={form.selectedCity} />
        </View>
        <View style={pair}>
          <TextField
            label="Vergi Numarası"
            placeholder="Vergi numaranızı giriniz"
            value={form.taxNumber}
            onChangeText={(text) => setField({ taxNumber: maskTaxNumber(text, form.taxNumber) })}
            keyboardType="numeric"
            maxLength={MAX_TAX_NUMBER}
            style={isTablet && ns.flex1}
          />
          <TextField
            label="Kayıtlı Olduğu Vergi Dairesi"
            placeholder="Vergi dairesini giriniz"
            value={form.taxAdministration}
            onChangeText={(text) => setField({ taxAdministration: maskTaxOffice(text) })}
            style={isTablet && ns.flex1}
          />
        </View>
      </View>
      {form.cityModalVisible && <CityDialog />}
    </StepPage>
  );
}

/**
 * Overwrites the draft with the confirmed company, converted to the shape of the form.
 */
function showConfirmedCompany(): void {
  const { onboardingCompany, setOnboardingCompanyInfosField } = useOnboardingStore.getState();
  setOnboardingCompanyInfosField(toCompanyForm(onboardingCompany));
}

/**
 * Reads the form from the store at the moment of the press, so it needs nothing from a render and
 * can live outside the component. It does not check the input itself: the button stays disabled
 * until `isFormComplete` accepts the form.
 */
function confirmCompany(): void {
  const { onboardingCompanyInfosForm, mergeOnboardingCompany, setOnboardingCurrentStep } =
    useOnboardingStore.getState();
  // The company is stored before the step changes, so whatever mounts next already finds it. It is
  // also what refills this form if the user comes back.
  mergeOnboardingCompany(toCompany(onboardingCompanyInfosForm));
  setOnboardingCurrentStep(5);
}

/**
 * A single choice out of a scrolling row of chips. Pressing another chip replaces the value, and
 * pressing the chosen one sets the same value again, so a choice cannot be undone, just changed.
 */
function CompanyTypeRow({ chosen }: { chosen: string | null }) {
  const theme = useThemeTokens();
  const { setOnboardingCompanyInfosField } = useOnboardingStore.getState();
  return (
    <View style={ns.gap1h}>
      <AppText variant="label">İşletme Tipi</AppText>
      <ScrollView
        horizontal
        role="radiogroup"
        aria-label="İşletme Tipi"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={ns.gap2}
        keyboardShouldPersistTaps="handled"
      >
        {COMPANY_TYPES.map(({ value, label }) => {
          // While `chosen` is null, no chip is marked.
          const isChosen = value === chosen;
          return (
            <AppPressable
              key={value}
              onPress={() => setOnboardingCompanyInfosField({ selectedCompanyType: value })}
              style={[
                styles.chip,
                isChosen ? [theme.bgPrimary50, theme.borderPrimary] : [theme.bgSurface, theme.borderMedium],
              ]}
              role="radio"
              isSelected={isChosen}
            >
              <AppText tone={isChosen ? 'accent' : 'default'} weight={isChosen ? 'semibold' : 'regular'}>
                {label}
              </AppText>
            </AppPressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

interface TimeFieldProps {
  label: string;
  placeholder: string;
  /**
   * Used both to read the draft and as the computed key of the update: with 'openingTime', a new
   * time is written as `{ openingTime: next }`. The value must therefore be an exact key of the
   * form.
   */
  field: 'openingTime' | 'closingTime';
}

/**
 * `field` is split off for the store; the label and placeholder pass through to the input
 * unchanged.
 */
function CompanyTimeField({ field, ...input }: TimeFieldProps) {
  const time = useOnboardingStore((wizard) => wizard.onboardingCompanyInfosForm[field]);
  const { setOnboardingCompanyInfosField } = useOnboardingStore.getState();
  return (
    <TimeField
      {...input}
      time={time}
      onChangeTime={(next) => setOnboardingCompanyInfosField({ [field]: next })}
    />
  );
}

function CityField({ code }: { code: string | null }) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // The draft holds the city's code, not its name. A null code, or one that is not in the list,
  // shows the prompt instead.
  const name = CITIES.find((city) => city.code === code)?.name ?? 'Şehir Seçin';
  // Opening also empties the search text, so a search from the previous opening does not narrow
  // the list. `CompanyInfoStep` renders the dialog once the flag is set.
  const openDialog = () =>
    useOnboardingStore
      .getState()
      .setOnboardingCompanyInfosField({ cityModalVisible: true, citySearchText: '' });
  return (
    <View style={[ns.gap1h, isTablet && ns.flex1]}>
      <AppText variant="label">Şehir</AppText>
      <AppPressable
        onPress={openDialog}
        style={[styles.city, theme.bgSurface, theme.borderMedium]}
        label={`Şehir: ${name}`}
      >
        <AppText>{name}</AppText>
        <Icon name="ChevronDown" size={20} color={theme.textSubtle.color} />
      </AppPressable>
    </View>
  );
}

/**
 * Minimum heights rather than fixed ones let the controls grow with enlarged system text.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  city: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
