import { registerYemeksepetiMatcher } from '@/data/tickets/ticketService';

// The connector is loaded by the first Yemeksepeti ticket, so other branches never load it.
registerYemeksepetiMatcher(async (ticket) => {
  const { yemeksepetiFullService } = await import('./yemeksepetiFullService');
  return yemeksepetiFullService.matchYemeksepetiTicketProducts(ticket);
});
