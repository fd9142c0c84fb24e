/*
 * Shows either the currencies or the VAT rates of the branch, depending on the active sub-tab.
 * Each list has three states: a skeleton while loading, a short text when empty, and otherwise
 * rows with a switch. The rows are controlled: their values come from the props, and a change is
 * passed up together with the whole record it belongs to.
 */
import { View } from 'react-native';
import { TAB } from '@/features/settings/store/restaurant/restaurantFields';
import { AppText } from '@/ui/controls/AppText';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import type { RestaurantSettings } from '../state/useNativeRestaurantSettings';
import { RestaurantCurrencySkeleton, RestaurantVatSkeleton } from './skeletons';
import { Divider, RowGrid, SectionTitleInner, SettingsCardInner, TabScroll, VatColumns } from './tabLayout';

type CurrencyListProps = Pick<
  RestaurantSettings,
  'allCurrencies' | 'isLoadingCurrencies' | 'handleCurrencyToggle'
>;
type VatListProps = Pick<
  RestaurantSettings,
  'allVatTemplates' | 'isLoadingVats' | 'handleVatToggle' | 'handleNativeVatNameChange'
>;

/**
 * Any sub-tab index other than `TAB.currencies` leads to the VAT list, so a third sub-tab would
 * need its own branch here. Just the chosen list is mounted.
 */
export const RestaurantCurrencyVatSectionInner = ({
  activeSubTab,
  ...lists
}: CurrencyListProps & VatListProps & { activeSubTab: number }) =>
  activeSubTab === TAB.currencies ? <CurrencyListInner {...lists} /> : <VatListInner {...lists} />;

/**
 * The symbol is put before the name when there is one, so '₺' and 'Lira' give '₺ Lira', while an
 * empty or missing symbol leaves the name alone without a leading space.
 */
function CurrencyListInner({ allCurrencies, isLoadingCurrencies, handleCurrencyToggle }: CurrencyListProps) {
  // Loading is tested first so that an empty list that has not arrived yet is not announced as
  // having no currencies.
  if (isLoadingCurrencies) return <RestaurantCurrencySkeleton />;
  return (
    <TabScroll>
      <SettingsCardInner>
        <SectionTitleInner icon="Coins" title="Para Birimleri" />
        {allCurrencies.length === 0 ? (
          <EmptyText text="Para birimi bulunamadı" />
        ) : (
          <RowGrid>
            {allCurrencies.map((currency) => (
              <View key={currency.id} style={[ns.rowCenter, ns.gap2, ns.py1]}>
                <AppText weight="medium" lines={1} style={ns.flex1}>
                  {currency.symbol ? `${currency.symbol} ${currency.name}` : currency.name}
                </AppText>
                <Toggle
                  accessibilityLabel={currency.name}
                  value={currency.isActive === true}
                  onValueChange={(isActive) => handleCurrencyToggle(currency, isActive)}
                />
              </View>
            ))}
          </RowGrid>
        )}
      </SettingsCardInner>
    </TabScroll>
  );
}

/**
 * The header and the rows both use `VatColumns`, which keeps rate, name and status aligned. The
 * header stays in place when there are no rates, with the empty text below it.
 */
function VatListInner({
  allVatTemplates,
  isLoadingVats,
  handleVatToggle,
  handleNativeVatNameChange,
}: VatListProps) {
  if (isLoadingVats) return <RestaurantVatSkeleton />;
  return (
    <TabScroll>
      <SettingsCardInner>
        <SectionTitleInner icon="Percent" title="KDV Oranları" />
        <Divider />
        <VatColumns
          rate={<AppText variant="label">Oran</AppText>}
          name={
            <AppText variant="label" align="center">
              İsim
            </AppText>
          }
          status={<AppText variant="label">Durum</AppText>}
        />
        {allVatTemplates.length === 0 ? <EmptyText text="KDV oranı bulunamadı" /> : null}
        {allVatTemplates.map((vat) => {
          // Used both as the visible text and in the accessibility labels. A rate of 10 gives '%
          // 10', and 0 gives '% 0' because `??` replaces only null and undefined.
          const rate = `% ${vat.rate ?? ''}`;
          // A name is stored only with a rate that the branch uses.
          const nameField = (
            <TextField
              accessibilityLabel={`${rate} İsim`}
              placeholder="İsim"
              maxLength={20}
              textAlign="center"
              selectTextOnFocus
              isCompact
              editable={vat.isActive === true}
              value={vat.name}
              onChangeText={(name) => handleNativeVatNameChange(vat, name)}
            />
          );
          // An `isActive` that is missing counts as off, here as in the field's `editable`, so the
          // switch and the field agree.
          const toggle = (
            <Toggle
              accessibilityLabel={rate}
              value={vat.isActive === true}
              onValueChange={(isActive) => handleVatToggle(vat, isActive)}
            />
          );
          // The key is the template's id and not its rate or name, so a field keeps its focus
          // while its name is being typed.
          return (
            <View key={vat.id} style={ns.gap3}>
              <Divider />
              <VatColumns
                rate={<AppText weight="semibold">{rate}</AppText>}
                name={nameField}
                status={toggle}
              />
            </View>
          );
        })}
      </SettingsCardInner>
    </TabScroll>
  );
}

/**
 * Shared by both lists for their empty state.
 */
const EmptyText = ({ text }: { text: string }) => (
  <AppText tone="subtle" align="center" style={ns.py4}>
    {text}
  </AppText>
);
