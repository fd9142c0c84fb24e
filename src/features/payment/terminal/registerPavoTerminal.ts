// Imported bare by the sale screen, whose first render already depends on the terminal.
import { registerSaleTerminal } from '@/features/ticket/saleTerminal';
import { clearCustomerParty } from './customerParty';
import { isPavoUsable } from './usability';

export const registerPavoTerminal = (): void =>
  registerSaleTerminal({ canUsePavo: isPavoUsable, clearCustomerParty });

registerPavoTerminal();
