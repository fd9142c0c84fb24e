import type { CampaignPageProps } from './campaignPageProps';

/** A frame of another origin reports only the end of a load. The sandbox keeps it from navigating the till away. */
export const CampaignPage = ({ url, onLoadEnd }: CampaignPageProps) => (
  <iframe
    title="Kampanya sayfası"
    src={url}
    sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
    onLoad={onLoadEnd}
    style={{ flex: 1, border: 0, backgroundColor: 'white' }}
  />
);
