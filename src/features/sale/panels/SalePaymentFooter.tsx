export const SalePaymentFooter = () => null;
