export { SupportTabBar } from '@/features/support/drawer/SupportTabBar';
export { SupportTicketDrawer } from '@/features/support/drawer/SupportTicketDrawer';
export { NewTicketModal } from '@/features/support/newTicket/NewTicketModal';
export { YearlySummaryModal } from '@/features/support/yearlySummary/YearlySummaryModal';
