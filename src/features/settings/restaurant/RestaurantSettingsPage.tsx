/*
 * Lays out the restaurant settings page: a strip of tabs, the open tab with a save bar below it,
 * and two dialogs. The provider at the top holds the settings state, and the parts read it through
 * the same hook instead of passing it down. Form adds a context of invalid fields around the open
 * tab and the save bar, so that saving can reveal what was marked in the tab.
 */
import { useRef } from 'react';
import { type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { Tab, TabStrip } from '@/features/tables/components/TabStrip';
import { Button } from '@/ui/controls/Button';
import { InvalidFieldsContext, useInvalidFields } from '@/ui/controls/fields/invalidFields';
import { endTyping } from '@/ui/controls/fields/typing';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { TAB } from '../store/restaurant/restaurantFields';
import { AddTerminalModalInner } from './AddTerminalModal';
import { SortPaymentModalInner } from './SortPaymentModal';
import { RestaurantSettingsProvider, useNativeRestaurantSettings } from './state/useNativeRestaurantSettings';
import { RestaurantAutoSectionInner } from './tabs/AutomaticTab';
import { RestaurantCurrencyVatSectionInner } from './tabs/CurrencyVatTab';
import { RestaurantGeneralSettingsPageInner } from './tabs/GeneralTab';
import { RestaurantPaymentSectionInner } from './tabs/PaymentTypesTab';
import { RestaurantGeneralSkeleton } from './tabs/skeletons';
import { RestaurantTerminalSectionInner } from './tabs/TerminalsTab';

/**
 * Display order and labels only; the index is what the store and the switch in OpenTab go by.
 */
const TABS = [
  { index: TAB.general, label: 'Genel Ayarlar' },
  { index: TAB.payments, label: 'Ödeme Türleri' },
  { index: TAB.currencies, label: 'Para Birimi' },
  { index: TAB.vats, label: 'KDV Oranları' },
  { index: TAB.terminals, label: 'Terminal' },
  { index: TAB.automatic, label: 'Otomatik İşlemler' },
];

/**
 * The provider has to enclose all three parts, since each of them calls the settings hook.
 */
export const RestaurantSettingsPageInner = () => (
  <RestaurantSettingsProvider>
    <Tabs />
    <Form />
    <Dialogs />
  </RestaurantSettingsProvider>
);

/**
 * Only the active tab gets a layout handler, which scrolls it to 40 points from the left edge. A
 * tab at 300 scrolls the strip to 260; one at 20 would give -20 and is held at 0.
 */
function Tabs() {
  const { activeTabIndex, handleTabChange } = useNativeRestaurantSettings();
  const strip = useRef<ScrollView>(null);
  // The page opens on the tab used last, which on a phone may lie beyond the right edge.
  const scrollIntoView = ({ nativeEvent }: LayoutChangeEvent) =>
    strip.current?.scrollTo({ x: Math.max(0, nativeEvent.layout.x - 40), animated: false });
  return (
    <View style={[ns.row, ns.mb3]}>
      <TabStrip label="Restoran ayarları" scrollRef={strip}>
        {TABS.map(({ index, label }) => (
          <Tab
            key={index}
            label={label}
            isActive={index === activeTabIndex}
            onPress={() => handleTabChange({ index })}
            onLayout={index === activeTabIndex ? scrollIntoView : undefined}
            textSize={14}
            style={styles.tab}
          />
        ))}
      </TabStrip>
    </View>
  );
}

/**
 * The invalid fields are created here, above both users: the tab's fields reach them through the
 * context, and the save bar gets the reveal function.
 */
function Form() {
  const invalidFields = useInvalidFields();
  return (
    <InvalidFieldsContext value={invalidFields}>
      <View style={ns.flex1}>
        <OpenTab />
      </View>
      <SaveBar onSaved={invalidFields.reveal} />
    </InvalidFieldsContext>
  );
}

/**
 * Chooses the content by tab index. A failed read replaces each tab but the terminals with an
 * error and a retry, so no empty form is offered for editing.
 */
function OpenTab() {
  const settings = useNativeRestaurantSettings();
  // The terminals are no part of the settings record.
  if (settings.hasFailedToLoad && settings.activeTabIndex !== TAB.terminals)
    return <ErrorState text="Restoran ayarları yüklenemedi." onRetry={settings.reloadSettings} />;
  switch (settings.activeTabIndex) {
    case TAB.payments:
      return <RestaurantPaymentSectionInner {...settings} />;
    case TAB.currencies:
    // Currencies and VAT rates share one section, which is told by the index which of the two to
    // show.
    case TAB.vats:
      return <RestaurantCurrencyVatSectionInner {...settings} activeSubTab={settings.activeTabIndex} />;
    case TAB.terminals:
      return <RestaurantTerminalSectionInner {...settings} />;
    case TAB.automatic:
      // The skeleton is chosen here for this tab, so its section is mounted only once loading has
      // ended.
      if (settings.isLoadingSettings) return <RestaurantGeneralSkeleton />;
      return <RestaurantAutoSectionInner {...settings} />;
    // An index without a case of its own ends up on the general tab. That section gets no props.
    default:
      return <RestaurantGeneralSettingsPageInner />;
  }
}

/**
 * The button is disabled while a save runs, so a second press cannot start another.
 */
function SaveBar({ onSaved }: { onSaved: () => void }) {
  const { saveSettings, isSaving } = useNativeRestaurantSettings();
  const { isTablet } = useDeviceType();
  return (
    <View style={[styles.saveBar, useThemeTokens().borderDefault]}>
      <Button
        text="Kaydet"
        icon="Save"
        busyText=""
        isBusy={isSaving}
        disabled={isSaving}
        onPress={async () => {
          // A press on a button can leave the focus in a field. Typing is ended first so that a
          // value still being edited is handed over before the save reads the form.
          endTyping();
          await saveSettings();
          // Runs after the save has settled, because only then are the marks set and the tab with
          // the problem open. It also runs after a refused save, as the result is not looked at; a
          // rejected promise would skip it.
          onSaved();
        }}
        style={[ns.wFull, isTablet && styles.tabletButton]}
      />
    </View>
  );
}

/**
 * Stands outside Form, so the fields of these dialogs do not take part in the page's invalid
 * fields. The sorting dialog works on the cloned list, not on the one being edited.
 */
function Dialogs() {
  const settings = useNativeRestaurantSettings();
  return (
    <>
      <SortPaymentModalInner
        visible={settings.sortPaymentModalVisible}
        paymentTypes={settings.cloneUsedPaymentTypes}
        onSave={settings.handleSavePaymentSort}
        onHide={() => settings.setSortPaymentModalVisible(false)}
      />
      <AddTerminalModalInner
        visible={settings.addTerminalModalVisible}
        branchId={settings.selectedBranch?.id ?? ''}
        branchName={settings.selectedBranch?.name ?? ''}
        onSave={settings.handleTerminalCreated}
        onHide={() => settings.setAddTerminalModalVisible(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tab: { minHeight: 44 },
  // The negative margin extends the border across the padding of the settings card.
  saveBar: { alignItems: 'center', margin: -12, marginTop: 4, padding: 12, borderTopWidth: 1 },
  tabletButton: { maxWidth: 400 },
});
