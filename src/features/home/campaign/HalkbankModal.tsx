/*
 * Shows the campaign page in a bottom sheet, with buttons to open it in the browser or to close
 * the sheet. The loading flag lives in the home store: the page's load events flip it, and
 * CoveredPage reads it to lay a cover over the page until the load ends.
 */
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { buildSettings } from '@/core/config/buildSettings';
import { isSandboxMode } from '@/core/http/demoMode';
import { useHomeStore } from '@/data/home/homeStore';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { BottomSheet } from '@/ui/dialogs/BottomSheet';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Spinner } from '@/ui/feedback/Spinner';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useLinkingAdapter } from '../links/useLinkingAdapter';
import { CampaignPage } from './CampaignPage';

export const HALKBANK_CAMPAIGN_URL = buildSettings.halkbankCampaignUrl;

/**
 * Both setters use getState, so they subscribe to nothing and can run in an effect's cleanup.
 */
const startLoading = () => useHomeStore.getState().setHomeHalkbankLoading(true);
const endLoading = () => useHomeStore.getState().setHomeHalkbankLoading(false);

export function HalkbankModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { isTablet } = useDeviceType();
  const { width } = useWindowDimensions();
  const { openUrl } = useLinkingAdapter();
  // Has to follow the hooks, which React needs in the same order at each render. A closed sheet
  // unmounts the page, so each opening loads it again.
  if (!visible) return null;

  // In demo mode a notice takes the place of the page and the browser button is disabled too.
  const hasPage = HALKBANK_CAMPAIGN_URL !== '' && !isSandboxMode();
  return (
    <BottomSheet
      icon="Building2"
      title="Halkbank ZuvORI Kampanyası"
      subtitle="Yazılım bedeliniz size geri dönüyor"
      maxWidth={width}
      heightRatio={isTablet ? 0.9 : 1}
      scrolls={false}
      onClose={onClose}
      footer={
        <View style={[ns.flex1Row, ns.justifyEnd, ns.gap2]}>
          <Button
            kind="secondary"
            icon="ExternalLink"
            text="Tarayıcıda Aç"
            disabled={!hasPage}
            onPress={() => openUrl(HALKBANK_CAMPAIGN_URL)}
          />
          <Button text="Kapat" onPress={onClose} />
        </View>
      }
    >
      {hasPage ? (
        <CoveredPage />
      ) : (
        <EmptyState icon="Globe" title="Kampanya sayfası şu anda kullanılamıyor." />
      )}
    </BottomSheet>
  );
}

function CoveredPage() {
  const theme = useThemeTokens();
  // The web version of CampaignPage never calls onLoadStart, so there only the reset on unmount
  // brings the cover back at the next opening.
  const isLoading = useHomeStore((home) => home.homeHalkbank.isLoading);
  // Reset on unmount, because a lock removes the sheet without closing it.
  useEffect(() => startLoading, []);
  // The page is mounted under the cover, because it has to be there to load. The cover comes
  // second so that it lies on top.
  return (
    <View style={ns.flex1}>
      <CampaignPage url={HALKBANK_CAMPAIGN_URL} onLoadStart={startLoading} onLoadEnd={endLoading} />
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, ns.center, ns.gap3, theme.bgBase]}>
          <Spinner size="large" />
          <AppText tone="secondary">Yükleniyor...</AppText>
        </View>
      )}
    </View>
  );
}
