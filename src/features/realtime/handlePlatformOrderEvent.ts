import { Vibration } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { playNotificationSound } from '@/core/ports/notificationSound';
import { useBTMStore } from '@/core/session/btmStore';
import { useConfigStore } from '@/core/session/configStore';
import { isRecord, parseJson } from '@/core/utils/json';
import { acknowledgeMissedOrders } from '@/data/integrations/orders/acknowledgeMissedOrders';
import { invalidatePackageOrders } from '@/data/invalidations';
import { notifyConnectorOfNewOrders, type PlatformName } from '@/features/platforms/newOrderNotices';
import type { BackendIntegrationEvent } from './hubs/integrationSignalrService';

const PLATFORMS = new Map<unknown, PlatformName>([
  [2, 'Yemeksepeti'],
  [3, 'TrendyolYemek'],
  [7, 'GetirYemek'],
]);
const VIBRATION_MS = 500;

/**
 * Announces new and missed delivery platform orders. The tills in use that manage the integrations, or all if there is
 * none, also print and acknowledge missed ones.
 */
export async function handlePlatformOrderEvent(
  { type, integrationCompany, orderCount, orders }: BackendIntegrationEvent,
  triggerAutoPrint: (ticketId: string, platformName: PlatformName) => Promise<void>,
): Promise<void> {
  const platform = PLATFORMS.get(integrationCompany);
  const name = platform ?? 'entegrasyon';

  if (type === 'new_order') {
    announce(`${orderCount ?? 1} yeni ${name} siparisi`, platform);
  } else if (type === 'missed_orders' && Array.isArray(orders) && orders.length > 0) {
    announce(`${orders.length} kacirilmis ${name} siparisi bildirildi`, platform);
    const { selectedBranch, fetchTerminals } = useBTMStore.getState();
    // The back office may have given the integrations to another till, or that one may have been signed out.
    if (selectedBranch) await fetchTerminals(selectedBranch.id);
    const { selectedTerminal, terminals } = useBTMStore.getState();
    const isManaged = terminals.some((till) => till.useInIntegration && till.isUsed);
    if (!selectedTerminal?.useInIntegration && isManaged) return;
    for (const { ticketId } of orders) {
      if (ticketId && platform) void triggerAutoPrint(ticketId, platform);
    }
    const matchIds = orders.map((order) => order.orderTicketMatchId ?? null);
    if (selectedBranch) acknowledgeMissedOrders(matchIds, selectedBranch.id).catch(console.debug);
  }
}

function announce(text: string, platform: PlatformName | undefined): void {
  const setting = useConfigStore.getState().configBranchSettings?.generalSettings.notificationSound;
  Vibration.vibrate(VIBRATION_MS);
  void playNotificationSound(toNotificationSoundSource(setting));
  getAlertService().info(text);
  invalidatePackageOrders();
  if (platform) notifyConnectorOfNewOrders(platform);
}

/** The sound for new orders from the branch's setting: a JSON list of named sounds, or a plain address. */
function toNotificationSoundSource(setting: string | undefined): string | undefined {
  if (!setting || setting === 'null' || setting === '{}') return undefined;
  const decoded = parseJson(setting);
  if (!Array.isArray(decoded)) return setting;
  const sounds = decoded.filter(isRecord);
  const general = sounds.find(({ name }) => name === 'General');
  return [general, ...sounds]
    .map((sound) => sound?.url)
    .find((url): url is string => typeof url === 'string' && url !== '');
}
