import type { CampaignPageProps } from './campaignPageProps';

export function CampaignPage({ url, ...events }: CampaignPageProps) {
  // Required here, so that the home screen does not load the native module.
  const { WebView } = require('react-native-webview') as typeof import('react-native-webview');
  return <WebView source={{ uri: url }} javaScriptEnabled domStorageEnabled {...events} />;
}
