export interface CampaignPageProps {
  url: string;
  onLoadStart: () => void;
  /** Also called after a failed load. */
  onLoadEnd: () => void;
}
