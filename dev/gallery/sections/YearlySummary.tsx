/*
 * Shows the yearly summary pages with made-up figures or with the default data. YearlySummary
 * measures its width, chooses the data and builds one set of props that all pages share. The pages
 * are drawn in the light scheme on a light surface, whatever the gallery's own scheme is.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { DEFAULT_DATA, type YearlySummary as Summary } from '@/data/reports/yearlySummary';
import { createSummaryHelpers } from '@/features/support/yearlySummary/summaryHelpers';
import { PAGES } from '@/features/support/yearlySummary/summaryPages';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { DarkSchemeContext } from '@/ui/theme/DarkSchemeContext';
import { lightTheme } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { Sample } from '../Sample';

/**
 * The defaults come first so the figures below override them and other fields stay filled.
 * Quantities fall by 1700 per place, from 9400 to 2600. Hours start at 11:00 for index 0, so the
 * peak of 6125 at index 9 lands on 20:00, the slot that busiestDayAndHour names; keep the two in
 * step.
 */
const SUMMARY: Summary = {
  ...DEFAULT_DATA,
  totalRevenue: 12_845_320.5,
  totalOrderCount: 48_210,
  totalGuestCount: 112_480,
  totalDiscount: 384_215.75,
  averageTableDuration: '0.00:52:10',
  topSellingProducts: [
    'Fıstıklı Antep Usulü Közlenmiş Patlıcanlı Adana Kebap',
    'İskender',
    'Tereyağlı Kaşarlı Kuşbaşılı Karadeniz Pidesi',
    'Mercimek Çorbası',
    'Ayran',
  ].map((productName, place) => ({
    productName,
    totalQuantity: 9400 - place * 1700,
    totalAmount: 3_196_000,
  })),
  busiestHours: [310, 1840, 4210, 3900, 1720, 980, 1450, 3320, 5480, 6125, 4030, 1510].map(
    (ticketCount, index) => ({ timeSlot: `${11 + index}:00`, ticketCount }),
  ),
  busiestDayAndHour: { dayName: 'Cumartesi', timeSlot: '20:00' },
};

/** The home screen offers these pages only for a limited time. Switching the data replays their entrances. */
export function YearlySummary() {
  const { isTablet } = useDeviceType();
  // Stays 0 until the first layout, so pages must cope with a width of 0 on their first render.
  const [containerWidth, setWidth] = useState(0);
  const [isEmpty, setEmpty] = useState(false);
  const data = isEmpty ? DEFAULT_DATA : SUMMARY;
  // The helpers are built from the same data the pages get, so both switch together. The pages are
  // keyed by isEmpty, which mounts them afresh on a switch.
  const page = { data, helpers: createSummaryHelpers(data, 2026), containerWidth, isTablet };
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <SwitchRow title="Without data" value={isEmpty} onValueChange={setEmpty} />
      {PAGES.map(({ title, Page }) => (
        <Sample key={title} name={title} style={{ backgroundColor: lightTheme.surface }}>
          <DarkSchemeContext value={false}>
            <Page key={String(isEmpty)} {...page} />
          </DarkSchemeContext>
        </Sample>
      ))}
    </View>
  );
}
