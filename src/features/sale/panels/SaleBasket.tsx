export const SaleBasket = () => null;
