import { restaurantOf } from '../restaurants';
import { get, page } from '../route';

export const printerRoutes = [
  get('backoffice/v1/printers', (context) => page(restaurantOf(context).printing.printers)),
  get('backoffice/v1/printers/templates', (context) => page(restaurantOf(context).printing.templates)),
  get('transactions/v1/printers/maps', (context) => restaurantOf(context).printing.maps),
];
