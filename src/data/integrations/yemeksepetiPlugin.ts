import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { QUIET } from '../restCalls';

interface PluginKeys {
  onlineSystemKey: string;
  restaurantKey: string;
}

/** The POS plugin service, which receives Yemeksepeti's orders. It is called without the relay. */
export const yemeksepetiPlugin = {
  getOrders: (pluginAddress: string, { restaurantKey, onlineSystemKey }: PluginKeys) =>
    httpService.post(`${pluginAddress}/POSEntegration/GetOrder`, { restaurantKey, onlineSystemKey }, QUIET),

  updateOrder: (remoteOrderId: string, { onlineSystemKey, restaurantKey }: PluginKeys) =>
    httpService.put(
      // Without an address the leading slash makes the client refuse the request.
      `${apiConfigService.ysPlugin || '/'}POSEntegration/UpdateOrder`,
      { remoteOrderId, onlineSystemKey, restaurantKey },
      QUIET,
    ),
};
