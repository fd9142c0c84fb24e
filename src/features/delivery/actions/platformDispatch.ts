import { getirService } from '@/features/platforms/getir/getirService';
import { getGetirSettings } from '@/features/platforms/getir/getirSettings';
import { handleMigrosYemekOrder } from '@/features/platforms/migros/migrosOrders';
import { getMigrosYemekSettings } from '@/features/platforms/migros/migrosSettings';
import { trendyolFullService } from '@/features/platforms/trendyol/trendyolFullService';
import { getTrendyolSettings } from '@/features/platforms/trendyol/trendyolSettings';
import { loadSettings } from '@/features/platforms/yemeksepeti/prepareConnector';
import { yemeksepetiFullService } from '@/features/platforms/yemeksepeti/yemeksepetiFullService';
import { showFailure } from '@/ui/feedback/showFailure';
import { OrderStatus, type PackageOrder, Platform } from '../model/packageOrder';
import { askMigrosCancelReason } from './migrosCancelReason';

interface PlatformOrderStatusRequest {
  integrationOrderId: string;
  /** The status before the change. */
  orderStatus: OrderStatus;
}

interface StatusChange {
  order: PackageOrder;
  request: PlatformOrderStatusRequest;
  branchId: string;
  isRejection: boolean;
  cancelReasonId?: number;
}

interface Connector {
  platforms: Platform[];
  /** Returns false, or throws, if the platform did not take the change. */
  send: (change: StatusChange, onReadFailure: () => void) => Promise<unknown>;
  forwardError: string;
  rejectError: string;
}

const CONNECTORS: Connector[] = [
  {
    platforms: [Platform.Yemeksepeti],
    send: async ({ request, isRejection, branchId }) => {
      // The screen's start-up may still be reading them, or have failed to.
      if (!yemeksepetiFullService.yemeksepetiSettings) await loadSettings(branchId);
      return yemeksepetiFullService.handleYemeksepetiOrder(request, isRejection);
    },
    forwardError: 'Yemeksepeti sipariş işlenemedi',
    rejectError: 'Yemeksepeti sipariş reddedilemedi',
  },
  {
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
  {
    platforms: [Platform.Getir, Platform.GetirYemek],
    send: async ({ request, isRejection, branchId }, onReadFailure) =>
      getirService.handleGetirOrder(request, isRejection, await getGetirSettings(branchId, onReadFailure)),
    forwardError: 'Getir sipariş işlenemedi',
    rejectError: 'Getir sipariş reddedilemedi',
  },
  {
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
];

const findConnector = ({ platform }: PackageOrder): Connector | undefined =>
  CONNECTORS.find(({ platforms }) => platforms.includes(platform));

/** False for the restaurant's own orders. */
export const isPlatformOrder = (order: PackageOrder): boolean => findConnector(order) !== undefined;

/** Reports the step that follows the order's status. A failure is shown, unless `isQuiet`, and not thrown. */
export const executeIntegrationForward = (order: PackageOrder, branchId: string, isQuiet = false) =>
  dispatch({ order, branchId, isRejection: false }, isQuiet);

/**
 * Returns the function that rejects the order, for after it has been cancelled on the cloud, or null if the user gave no
 * reason that the platform asks for. A failure is shown, not thrown.
 */
export async function prepareRejection(
  order: PackageOrder,
  branchId: string,
): Promise<(() => Promise<void>) | null> {
  const cancelReasonId = isOfMigros(order) ? await askMigrosCancelReason(order, branchId) : 0;
  return cancelReasonId === null
    ? null
    : () => dispatch({ order, branchId, isRejection: true, cancelReasonId });
}

async function dispatch(change: Omit<StatusChange, 'request'>, isQuiet = false): Promise<void> {
  const { order, isRejection } = change;
  const connector = findConnector(order);
  if (!connector) return;
  const fallback = isRejection ? connector.rejectError : connector.forwardError;
  // A platform can take half a minute to fail, and others have been accepted meanwhile.
  const title = `#${order.orderNo} ${order.customerName}`;
  const showError = (error?: unknown) => isQuiet || showFailure(error, fallback, title);
  const request = { integrationOrderId: order.integrationOrderId || '', orderStatus: order.status };
  try {
    // Only Migros Yemek takes back an accepted order. The other connectors would report its next step instead.
    if (isRejection && order.status !== OrderStatus.New && !isOfMigros(order))
      throw new Error(`${fallback}. Lütfen platformda iptal ediniz.`);
    // After a failed read of its settings a connector sends nothing and reports no failure itself.
    if ((await connector.send({ ...change, request }, () => showError())) === false) showError();
  } catch (error) {
    showError(error);
  }
}

const isOfMigros = ({ platform }: PackageOrder): boolean => platform === Platform.MigrosYemek;
