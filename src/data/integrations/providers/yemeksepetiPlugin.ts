import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { QUIET } from '@/data/restCalls';

interface PluginKeys {
  onlineSystemKey: string;
  restaurantKey: string;
}

/** The POS plugin service, which receives Yemeksepeti's orders. It is called without the relay. */
export const yemeksepetiPlugin = {
  getOrders(pluginAddress: string, { restaurantKey, onlineSystemKey }: PluginKeys) {
    const url = `${pluginAddress}/POSEntegration/GetOrder`;
    // The address is typed into the settings. Only the cloud's own plugin service may get the user's token.
    const skipAuth = !apiConfigService.ysPlugin || !url.startsWith(apiConfigService.ysPlugin);
    return httpService.post(url, { restaurantKey, onlineSystemKey }, { ...QUIET, skipAuth });
  },

  updateOrder: (remoteOrderId: string, { onlineSystemKey, restaurantKey }: PluginKeys) =>
    httpService.put(
      // Without an address the leading slash makes the client refuse the request.
      `${apiConfigService.ysPlugin || '/'}POSEntegration/UpdateOrder`,
      { remoteOrderId, onlineSystemKey, restaurantKey },
      QUIET,
    ),
};
