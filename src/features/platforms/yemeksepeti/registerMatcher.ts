import { registerYemeksepetiMatcher } from '@/data/tickets/platformLines';

// The connector is loaded by the first Yemeksepeti ticket, so other branches never load it.
registerYemeksepetiMatcher(async (ticket) => {
  const { yemeksepetiFullService } = await import('./yemeksepetiFullService');
  // A missed order prints before anyone has opened the package order screen, which gives the connector its menu.
  if (!yemeksepetiFullService.salesPage?.allProducts?.length && ticket.departmentId) {
    const { loadMenu } = await import('./prepareConnector');
    await loadMenu(ticket.departmentId);
  }
  return yemeksepetiFullService.matchYemeksepetiTicketProducts(ticket);
});
