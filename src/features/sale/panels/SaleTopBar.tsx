export const SaleTopBar = () => null;
