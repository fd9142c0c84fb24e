export const SaleScreenModals = () => null;
