/*
 * Arranges the home panels for a phone. The header bar stays fixed while the logo, the date line,
 * the notices and the menu scroll beneath it. The view holds no state: values and handlers arrive
 * as props and are mostly spread on to the panels, and HomeFrame decides whether this content or a
 * failure or loading state is mounted.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { ns } from '@/ui/theme/themeIndex';
import { CampaignOffer } from '../campaign/HalkbankCampaignCard';
import { WeatherLine } from '../weather/WeatherLine';
import { HomeFrame } from './HomeFrame';
import HomeHeaderBar from './header/HomeHeaderBar';
import type { HomeViewProps } from './homeViewProps';
import Clock from './panels/Clock';
import { DayBanners } from './panels/DayBanners';
import { Greeting, HomeLogo, PlaceLine } from './panels/identity';
import { LockButton } from './panels/LockButton';
import { MenuGrid } from './panels/MenuGrid';
import { UpdateRow, YearlySummaryRow } from './panels/noticeRows';

/** The phone layout: one scrolling column under the header bar. */
const HomeMobileViewInner = (home: HomeViewProps) => (
  <HomeFrame home={home} variant="mobile">
    <HomeHeaderBar {...home} shouldShowEndOfDayWarning={home.showEndOfDayWarning} />
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.aboveFooter}
      contentContainerStyle={styles.column}
    >
      <HomeLogo width={120} height={44} />
      <View style={[ns.rowCenterWrap, ns.justifyCenter, ns.gap2]}>
        <AppText variant="caption">{home.formattedDate}</AppText>
        <AppText variant="caption">•</AppText>
        <Clock style={styles.clock} />
        {home.weather && (
          <>
            <AppText variant="caption">•</AppText>
            <WeatherLine weather={home.weather} iconSize={16} variant="caption" />
          </>
        )}
      </View>
      <Greeting userName={home.userName} variant="detail" />
      <DayBanners {...home} />
      <MenuGrid home={home} variant="mobile" />
      <UpdateRow {...home} />
      <LockButton count={home.notificationCount} countAs="text" onPress={home.onLock} />
      <CampaignOffer {...home} />
      <YearlySummaryRow {...home} />
      <PlaceLine {...home} />
    </ScrollView>
  </HomeFrame>
);

/**
 * The home values are the props themselves, so memo compares them one by one. A handler created
 * anew by the parent on each render would defeat it.
 */
export default memo(HomeMobileViewInner);

const styles = StyleSheet.create({
  aboveFooter: { marginBottom: 24 },
  // The last line must scroll clear of the support button.
  column: { gap: 8, paddingTop: 4, paddingHorizontal: 16, paddingBottom: 44 },
  clock: { fontSize: 12 },
});
