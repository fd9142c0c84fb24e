import { getAlertService } from '@/core/ports/alertService';
import { getirService } from '@/features/platforms/getir/getirService';
import { getGetirSettings } from '@/features/platforms/getir/getirSettings';
import { handleMigrosYemekOrder } from '@/features/platforms/migros/migrosOrders';
import { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
import { trendyolFullService } from '@/features/platforms/trendyol/trendyolFullService';
import { getTrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { loadSettings } from '@/features/platforms/yemeksepeti/prepareConnector';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { OrderStatus, type PackageOrder, Platform } from '../model/packageOrder';
import { askMigrosCancelReason } from './migrosCancelReason';
import { orShowFailure } from './orShowFailure';

export interface PlatformOrderStatusRequest {
  integrationOrderId: string;
  /** The status before the change. */
  orderStatus: OrderStatus;
}

/** At most one flag is set; none for the restaurant's own orders. */
export type PlatformGroups = Record<keyof typeof DISPATCH, boolean>;

interface StatusChange {
  order: PackageOrder;
  request: PlatformOrderStatusRequest;
  branchId: string;
  isRejection: boolean;
  cancelReasonId?: number;
}

interface Dispatch {
  platforms: Platform[];
  /** Returns false, or throws, if the platform did not take the change. */
  send: (change: StatusChange, onReadFailure: () => void) => Promise<unknown>;
  forwardError: string;
  rejectError: string;
}

const DISPATCH = {
  isYemeksepeti: {
    platforms: [Platform.Yemeksepeti],
    send: async ({ request, isRejection, branchId }) => {
      // The screen's start-up may still be reading them, or have failed to.
      if (!yemeksepetiFullService.yemeksepetiSettings) await loadSettings(branchId);
      return yemeksepetiFullService.handleYemeksepetiOrder(request, isRejection);
    },
    forwardError: 'Yemeksepeti sipariş işlenemedi',
    rejectError: 'Yemeksepeti sipariş reddedilemedi',
  },
  isTrendyol: {
    platforms: [Platform.Trendyol, Platform.TrendyolYemek],
    send: async ({ order, request, isRejection, branchId }, onReadFailure) => {
      const settings = await getTrendyolSettings(branchId, onReadFailure);
      if (!settings) return undefined;
      const result = await trendyolFullService.handleOrderByZuvORIStatus(
        settings,
        // The log names the ticket if the order's text is unreadable.
        { ...request, id: order.id },
        request.orderStatus,
        isRejection,
        branchId,
      );
      return result.success;
    },
    forwardError: 'Trendyol sipariş işlenemedi',
    rejectError: 'Trendyol sipariş reddedilemedi',
  },
  isGetir: {
    platforms: [Platform.Getir, Platform.GetirYemek],
    send: async ({ request, isRejection, branchId }, onReadFailure) =>
      getirService.handleGetirOrder(request, isRejection, await getGetirSettings(branchId, onReadFailure)),
    forwardError: 'Getir sipariş işlenemedi',
    rejectError: 'Getir sipariş reddedilemedi',
  },
  isMigrosYemek: {
    platforms: [Platform.MigrosYemek],
    send: async ({ order, isRejection, branchId, cancelReasonId }, onReadFailure) =>
      handleMigrosYemekOrder(
        order,
        isRejection,
        await getMigrosYemekSettings(branchId, onReadFailure),
        isRejection ? { cancelReasonId } : undefined,
      ),
    forwardError: 'Migros Yemek sipariş durumu bildirilemedi',
    rejectError: 'Migros Yemek sipariş reddedilemedi',
  },
} satisfies Record<string, Dispatch>;

const ENTRIES = Object.entries(DISPATCH) as [keyof PlatformGroups, Dispatch][];

export const toPlatformGroups = (platform: Platform) =>
  Object.fromEntries(
    ENTRIES.map(([flag, { platforms }]) => [flag, platforms.includes(platform)]),
  ) as PlatformGroups;

/** Reports the step that follows `status`. A failure is shown, not thrown. */
export const executeIntegrationForward = (
  order: PackageOrder,
  groups: PlatformGroups,
  branchId: string,
  status: OrderStatus,
): Promise<void> =>
  dispatch(groups, { order, request: toRequest(order, status), branchId, isRejection: false });

/**
 * Returns the function that rejects the order, for after it has been cancelled on the cloud, or null if the user gave no
 * reason that the platform asks for. A failure is shown, not thrown.
 */
export async function prepareRejection(
  order: PackageOrder,
  branchId: string,
): Promise<(() => Promise<void>) | null> {
  const groups = toPlatformGroups(order.platform);
  const cancelReasonId = groups.isMigrosYemek ? await askMigrosCancelReason(order, branchId) : 0;
  if (cancelReasonId === null) return null;
  const request = toRequest(order, order.status);
  return () => dispatch(groups, { order, request, branchId, isRejection: true, cancelReasonId });
}

async function dispatch(groups: PlatformGroups, change: StatusChange): Promise<void> {
  const [, platform] = ENTRIES.find(([flag]) => groups[flag]) ?? [];
  if (!platform) return;
  // Only Migros Yemek takes back an accepted order. The other connectors would report its next step instead.
  if (change.isRejection && change.order.status !== OrderStatus.New && !groups.isMigrosYemek) {
    return getAlertService().error(`${platform.rejectError}. Lütfen platformda iptal ediniz.`);
  }
  const errorText = change.isRejection ? platform.rejectError : platform.forwardError;
  const showError = () => getAlertService().error(errorText);
  await orShowFailure(errorText, async () => {
    // After a failed read of its settings a connector sends nothing and reports no failure itself.
    if ((await platform.send(change, showError)) === false) showError();
  });
}

const toRequest = (order: PackageOrder, orderStatus: OrderStatus): PlatformOrderStatusRequest => ({
  integrationOrderId: order.integrationOrderId || '',
  orderStatus,
});
