/*
 * Arranges the same panels as the phone layout in two columns. The left one scrolls by itself and
 * holds the logo, the date, the clock and the notices; the right one holds the header bar and the
 * menu grid, which stay in place meanwhile. Like the phone layout it only passes its props on, so
 * a new field for a panel that receives the spread props needs no change here.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { CampaignOffer } from '../campaign/HalkbankCampaignCard';
import { WeatherLine } from '../weather/WeatherLine';
import { HomeFrame } from './HomeFrame';
import HomeHeaderBar from './header/HomeHeaderBar';
import { LEFT_COLUMN, RIGHT_COLUMN } from './homeLayout';
import type { HomeViewProps } from './homeViewProps';
import Clock from './panels/Clock';
import { DayBanners } from './panels/DayBanners';
import { Greeting, HomeLogo, PlaceLine } from './panels/identity';
import { LockButton } from './panels/LockButton';
import { MenuGrid } from './panels/MenuGrid';
import { UpdateRow, YearlySummaryRow } from './panels/noticeRows';

/** The tablet layout: information on the left, the menu on the right. */
const HomeScreenView = (home: HomeViewProps) => (
  <HomeFrame home={home} variant="tablet">
    <View style={ns.flex1Row}>
      <View style={LEFT_COLUMN}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.information}>
          <HomeLogo width={180} height={65} />
          <View style={[ns.itemsCenter, ns.gap1]}>
            <AppText tone="secondary" style={styles.date}>
              {home.formattedDate}
            </AppText>
            <Clock style={styles.clock} />
            {home.weather && <WeatherLine weather={home.weather} iconSize={22} variant="body" />}
          </View>
          <View style={[ns.grow, ns.justifyCenter, ns.gap3]}>
            <Greeting userName={home.userName} variant="subtitle" />
            <DayBanners {...home} />
            <CampaignOffer {...home} />
            <YearlySummaryRow {...home} />
            <UpdateRow {...home} />
            <PlaceLine {...home} />
            <LockButton count={home.notificationCount} countAs="badge" onPress={home.onLock} />
          </View>
        </ScrollView>
      </View>
      <View style={RIGHT_COLUMN}>
        <HomeHeaderBar {...home} shouldShowEndOfDayWarning={home.showEndOfDayWarning} />
        <MenuGrid home={home} variant="tablet" />
      </View>
    </View>
  </HomeFrame>
);

/**
 * Skips a render when no single prop has changed. Objects such as the weather are compared by
 * reference, so a new object with equal content renders the view again.
 */
export default memo(HomeScreenView);

/**
 * With flexGrow the content fills the column even when it is short, which gives the growing block
 * of notices spare height to centre itself in. Content taller than the column still scrolls.
 */
const styles = StyleSheet.create({
  information: { flexGrow: 1, gap: 16, paddingVertical: 32, paddingHorizontal: 24 },
  date: { fontSize: 16, fontWeight: '300' },
  clock: { fontSize: 38, fontWeight: '300' },
});
