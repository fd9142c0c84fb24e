export const SaleActionBar = () => null;
