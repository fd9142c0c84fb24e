import type { IconName } from '@/ui/icons/iconNames';
import { colors } from '@/ui/theme/tokens';

export type SupportTicketStage = 'received' | 'reviewing' | 'solving' | 'completed';

interface StageLook {
  text: string;
  icon: IconName;
  marker: IconName;
}

const STAGES: Record<SupportTicketStage, StageLook> = {
  received: { text: 'Talep Alındı', icon: 'Clock', marker: 'Inbox' },
  reviewing: { text: 'İncelemede', icon: 'Search', marker: 'Search' },
  solving: { text: 'İşleniyor', icon: 'Settings', marker: 'Settings' },
  completed: { text: 'Tamamlandı', icon: 'CircleCheck', marker: 'CircleCheck' },
};

const { gray, info, warning, success } = colors;

/** The same in both themes. */
export const STATUS_COLORS: Record<SupportTicketStage, { bg: string; text: string; border: string }> = {
  received: { bg: gray[100], text: gray[600], border: gray[200] },
  reviewing: { bg: info[100], text: info[800], border: info[200] },
  solving: { bg: warning[100], text: warning[600], border: warning[200] },
  completed: { bg: success[100], text: success[600], border: success[100] },
};

export const getStatusText = (stage: string): string => lookOf(stage).text;
export const getStatusIcon = (stage: string): IconName => lookOf(stage).icon;
export const getTimelineMarkerIcon = (stage: string): IconName => lookOf(stage).marker;

const lookOf = (stage: string): StageLook => STAGES[stage as SupportTicketStage] ?? STAGES.received;
