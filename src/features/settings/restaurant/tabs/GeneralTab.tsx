/*
 * Draws the general restaurant settings: name, opening hours, notification sound, socket address,
 * table colours and ticket numbers. The page, the sound card and the colour card each call the
 * settings hook themselves, so no props pass between them. Values flow from the hook into
 * controlled fields, and each edit goes back through one of its handlers. Numbers are turned into
 * text and cleared times into empty strings on the way, because that is what the handlers are
 * given.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { sounds, tableColors } from '@/features/settings/common/settingsOptions';
import { AppText } from '@/ui/controls/AppText';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { SegmentedControl } from '@/ui/controls/choices/SegmentedControl';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { FormSection } from '@/ui/controls/fields/FormSection';
import { NumberField, wholeNumberFrom } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { TimeField } from '@/ui/controls/fields/TimeField';
import { ns } from '@/ui/theme/themeIndex';
import { useNativeRestaurantSettings } from '../state/useNativeRestaurantSettings';
import { RestaurantGeneralSkeleton } from './skeletons';
import { Band, SectionTitleInner, SettingsCardInner, TabScroll } from './tabLayout';

/**
 * Fields marked with * in their label are the required ones, and `emptyError` holds one flag for
 * each checked field. A flag only marks its field here; deciding when it is set belongs to the
 * settings hook.
 */
export function RestaurantGeneralSettingsPageInner() {
  const settings = useNativeRestaurantSettings();
  const { generalSettings: general, emptyError } = settings;
  // Comes after the hook call, since hooks must run in the same order on every render. Returning
  // the skeleton also keeps the fields from showing blanks that could be edited before the
  // settings arrive.
  if (settings.isLoadingSettings) return <RestaurantGeneralSkeleton />;
  // Time fields report a cleared time as null or undefined, which becomes an empty string before
  // it reaches the handler. Numbers take the same route as text: 1000 is passed on as '1000'.
  return (
    <TabScroll>
      <Band>
        <SettingsCardInner>
          <SectionTitleInner icon="Settings" title="Restoran Bilgileri" />
          <TextField
            label="Restoran Adı *"
            placeholder="Restoran adını giriniz"
            maxLength={100}
            value={general.restaurantName ?? ''}
            error={emptyError.restaurantName}
            onChangeText={settings.handleRestaurantNameChange}
          />
        </SettingsCardInner>
        <SettingsCardInner>
          <SectionTitleInner icon="Clock" title="Çalışma Saatleri" />
          <View style={styles.pair}>
            <TimeField
              label="Gün Başlangıç *"
              placeholder="08:00"
              textAlign="center"
              time={toText(general.openingTime)}
              error={emptyError.dayStart}
              onChangeTime={(time) => settings.handleOpeningTimeChange(time ?? '')}
            />
            <TimeField
              label="Gün Bitiş *"
              placeholder="23:00"
              textAlign="center"
              time={toText(general.closingTime)}
              error={emptyError.dayFinish}
              onChangeTime={(time) => settings.handleClosingTimeChange(time ?? '')}
            />
          </View>
        </SettingsCardInner>
      </Band>

      <Band>
        <SoundCard />
        <SettingsCardInner>
          <TextField
            label="Soket Adresi"
            placeholder="Soket adresini giriniz"
            maxLength={100}
            autoCapitalize="none"
            autoCorrect={false}
            value={general.socketAddress ?? ''}
            error={emptyError.socketAddress}
            onChangeText={settings.handleSocketAddressChange}
          />
          <AppText variant="caption">
            "false" yazılırsa tarayıcı, fişleri kendi yazdırma penceresiyle yazdırır.
          </AppText>
        </SettingsCardInner>
      </Band>

      <TableColorsCard />

      <Band>
        <SettingsCardInner>
          <SectionTitleInner icon="Hash" title="Adisyon Numaraları" />
          <View style={styles.pair}>
            <NumberField
              {...NUMBER_FIELD}
              label="İlk adisyon numarası *"
              placeholder="1000"
              number={general.initialTicketNumber}
              error={emptyError.initialTicketNumber}
              toNumber={wholeNumberFrom(0)}
              onChangeNumber={(number) => settings.handleInitialTicketNumberChange(String(number))}
            />
            <NumberField
              {...NUMBER_FIELD}
              label="İlk günlük adisyon no *"
              placeholder="1"
              number={general.initialDailyTicketNumber}
              error={emptyError.initialDailyTicketNumber}
              toNumber={wholeNumberFrom(0)}
              onChangeNumber={(number) => settings.handleInitialDailyTicketNumberChange(String(number))}
            />
          </View>
        </SettingsCardInner>
        <SettingsCardInner>
          <SwitchRow
            title="Gün sonu erteleme"
            text="Açık adisyon varsa gün sonunda yeni güne taşı"
            value={general.postponeStartOfDayToTomorrow === true}
            onValueChange={settings.handlePostponeToggle}
          />
        </SettingsCardInner>
      </Band>
    </TabScroll>
  );
}

/**
 * The options can be wider than the card, so they sit in a horizontal scroller. With 'handled', a
 * press on an option still counts while the keyboard is open.
 */
function SoundCard() {
  const { selectedSoundUrl: selected, handleSoundSelect } = useNativeRestaurantSettings();
  // The control knows a sound by its url alone, while the handler wants the whole entry, so the
  // entry is looked up again. The urls must therefore be unique. One that is not in the list is
  // ignored.
  const select = (url: string) => {
    const sound = sounds.find((candidate) => candidate.url === url);
    if (sound) handleSoundSelect(sound);
  };
  return (
    <SettingsCardInner>
      <SectionTitleInner icon="Volume2" title="Bildirim Sesi" />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={ns.grow}
      >
        <SegmentedControl
          label="Bildirim Sesi"
          options={sounds.map(({ name, url }) => ({ text: name, value: url }))}
          value={selected?.url}
          onChange={select}
          style={ns.grow}
        />
      </ScrollView>
    </SettingsCardInner>
  );
}

/**
 * Shared by the section heading and the field's accessibility label, so that both read the same.
 */
const MINUTES_LABEL = 'Masa renk değiştirme süresi (dk) *';
/**
 * Each entry holds the label, the member of `generalSettings` and the name of the handler in the
 * settings. `as const` keeps the names as literals, without which `settings[handler]` would not
 * type-check. A further colour needs just one more entry, provided both names exist.
 */
const COLOR_GRIDS = [
  ['Dolu masa rengi', 'generalTableColor', 'handleGeneralTableColorChange'],
  ['Kilitli masa rengi', 'lockedTableColor', 'handleLockedTableColorChange'],
  ['Süresi geçen masa rengi', 'timeoutTableColor', 'handleTimeoutTableColorChange'],
] as const;

// Keeps a key typed elsewhere on the tab from rendering all the colour cells.
const ColorGrid = memo(ColorPickerGridInner);

/**
 * The memoised grids skip a render only while all their props stay identical. That is why the
 * handler is passed as it is: an inline arrow function would be new each time and render every
 * cell again.
 */
function TableColorsCard() {
  const settings = useNativeRestaurantSettings();
  return (
    <SettingsCardInner>
      <SectionTitleInner icon="Palette" title="Masa Renkleri" />
      <View style={[ns.rowWrap, ns.gap3]}>
        {COLOR_GRIDS.map(([label, member, handler]) => (
          <View key={member} style={styles.colorGrid}>
            <ColorGrid
              label={label}
              colorList={tableColors}
              selectedColor={settings.generalSettings[member] ?? ''}
              onSelectColor={settings[handler]}
            />
          </View>
        ))}
      </View>
      <FormSection label={MINUTES_LABEL}>
        <NumberField
          {...NUMBER_FIELD}
          accessibilityLabel={MINUTES_LABEL}
          placeholder="30"
          number={settings.generalSettings.tableColorChangingTime}
          toNumber={wholeNumberFrom(1)}
          onChangeNumber={(minutes) => settings.handleColorChangingTimeChange(String(minutes))}
          style={styles.minutes}
        />
      </FormSection>
    </SettingsCardInner>
  );
}

/**
 * The stored time is not known to be a string, so anything else, such as undefined, reaches the
 * time field as null.
 */
const toText = (time: unknown) => (typeof time === 'string' ? time : null);

/**
 * Spread first in each number field, so that props written after it win. The minutes field relies
 * on this: its own style replaces `flex1`.
 */
const NUMBER_FIELD = { textAlign: 'center', hidesZero: true, style: ns.flex1 } as const;

/**
 * Aligning a pair at the bottom keeps its two inputs level even when one label wraps onto a second
 * line. Three colour grids need at least 660 plus two gaps to share a row, and they grow to fill
 * what is left.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  // Five cells need this width, so a narrow tablet wraps the third grid.
  colorGrid: { flexGrow: 1, flexBasis: 220 },
  minutes: { maxWidth: 160 },
});
