export const SaleProductGrid = () => null;
