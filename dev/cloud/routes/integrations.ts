import { get, route } from '../route';

export const integrationRoutes = [
  get('integrations/v1/integrations', () => []),
  get('integrations/v1/integrations/getbranchcounter', () => 0),
  route('PUT', 'integrations/v1/integrations/setintegrationlog', ({ body }) => body),
  route<{ orderTicketMatchIds: unknown[] }>(
    'POST',
    'integrations/v1/integrations/notifications/ack',
    ({ world, body }) => {
      world.acknowledgedOrders = [...(world.acknowledgedOrders ?? []), ...body.orderTicketMatchIds];
    },
  ),
];
