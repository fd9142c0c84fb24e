/*
 * Turns a ticket's step into a status request to the Yemeksepeti middleware and then tells the POS
 * plugin about the order. A request goes through `logInAndSend`, which logs in anew, so no token
 * is carried over from an earlier step. `advance` adds the plugin update, which looks for the
 * order's restaurant in the connector's settings. The connector is the shared state: a login
 * leaves its token in `loginResponse` and may replace `yemeksepetiSettings`. The restaurants in
 * those settings need their `restaurantId`, otherwise an order does not find its own.
 */
import { currentBranchId } from '@/data/currentBranch';
import { findPayload } from '@/data/integrations/relay';
import * as middleware from '../api/middlewareSession';
import { sendOrderStatus, updatePluginStatus } from '../api/orderCalls';
import { accountOf, type Connector, logError, logInfo } from '../connectorContext';
import { YemeksepetiStatus } from '../middlewareProtocol';
import { type OrderHolder, readOrderInfo, readStoredOrder } from '../orders/orderText';
import type { YemeksepetiOrder } from '../orderTypes';
import { type DeliveryHeroRestaurant, getYemeksepetiSettings } from '../yemeksepetiSettings';
import { TicketStatus } from '../yemeksepetiStates';
import { getAllRestaurantAvailability } from './restaurants';

export interface StatusTicket extends OrderHolder {
  /** The status before the step. */
  orderStatus?: string;
  /**
   * Written by the Prepared and OnDelivery steps from the stored order. A new order leaves it as
   * it was.
   */
  token?: string;
}

/** False if a status request was sent and failed. */
type StepOutcome = Promise<false | undefined>;

/**
 * Reports the step that follows the ticket's status. Only a new order can be rejected.
 * Throws if the stored order is unreadable or the login fails.
 */
export async function handleYemeksepetiOrder(
  connector: Connector,
  ticket: StatusTicket,
  isRejected = false,
): StepOutcome {
  // Read before anything is sent, so an unreadable order stops the step with no request made, even
  // for a new order that does not use the result.
  const order = readStoredOrder(ticket);
  logInfo(`Siparis durumu isleniyor: ${ticket.orderStatus}`, { isRejected });
  if (ticket.orderStatus === TicketStatus.New)
    return handleNewYemeksepetiOrder(connector, ticket, isRejected);

  // Picks the handler by status: Prepared sends Ready and OnDelivery sends Delivered. With another
  // status `step` is false, and the undefined returned below then means that nothing was sent, not
  // that a request succeeded.
  const step =
    (ticket.orderStatus === TicketStatus.Prepared && handlePreparedYemeksepetiOrder) ||
    (ticket.orderStatus === TicketStatus.OnDelivery && handleOnDeliveryYemeksepetiOrder);
  if (!step) return undefined;
  const outcome = await step(connector, ticket, order);
  // These two steps update the plugin a second time.
  await findAndUpdateRestaurantOrderStatus(connector, ticket);
  return outcome;
}

export async function handleNewYemeksepetiOrder(
  connector: Connector,
  ticket: StatusTicket,
  isRejected = false,
): StepOutcome {
  logInfo(isRejected ? 'Yeni siparis reddediliyor' : 'Yeni siparis kabul ediliyor');
  // Accepting also updates the plugin through `advance`. A rejection goes to the middleware alone.
  if (!isRejected) return advance(connector, ticket, YemeksepetiStatus.Accepted);
  return (await logInAndSend(connector, ticket, YemeksepetiStatus.Rejected)) ? undefined : false;
}

/**
 * Builds a handler for one fixed status. It must stand above the two constants below, which call
 * it while the module loads.
 */
const laterStep =
  (status: YemeksepetiStatus) =>
  (connector: Connector, ticket: StatusTicket, order: YemeksepetiOrder): StepOutcome => {
    // Changes the caller's own ticket, and does so before the request, so the token is set even if
    // the step fails.
    ticket.token = order.token;
    return advance(connector, ticket, status);
  };

export const handlePreparedYemeksepetiOrder = laterStep(YemeksepetiStatus.Ready);
export const handleOnDeliveryYemeksepetiOrder = laterStep(YemeksepetiStatus.Delivered);

export async function changeOrderStatusPaymentAfter(
  connector: Connector,
  ticket: OrderHolder,
): Promise<void> {
  logInfo('Odeme sonrasi siparis durumu guncelleniyor');
  // Sent one after the other, because the order has to pass through the states in this sequence.
  // The results are not looked at: a refused Accepted does not hold back Ready, but a failed login
  // throws and ends the loop before the plugin update.
  for (const status of [YemeksepetiStatus.Accepted, YemeksepetiStatus.Ready, YemeksepetiStatus.Delivered]) {
    await logInAndSend(connector, ticket, status);
  }
  await findAndUpdateRestaurantOrderStatus(connector, ticket);
  logInfo('Odeme sonrasi siparis durumu guncellendi (Accepted -> Ready -> Delivered)');
}

/** Returns the middleware's reply, or false if the status request failed. Throws if the login fails. */
export async function changeOrderStatus(
  connector: Connector,
  ticket: OrderHolder,
  status: YemeksepetiStatus,
): Promise<unknown> {
  const sent = await logInAndSend(connector, ticket, status);
  // `sent` wraps the reply, so a null reply from a successful request is returned as null and
  // stays distinct from false.
  return sent ? sent.reply : false;
}

export const login = async (connector: Connector): Promise<unknown> => (await logIn(connector)).reply;

export async function findAndUpdateRestaurantOrderStatus(
  connector: Connector,
  ticket: OrderHolder,
): Promise<void> {
  // Failures here are logged and not passed on, because the status has already gone to the
  // middleware and the caller's outcome should tell of that request.
  try {
    const restaurantId = readOrderInfo(readStoredOrder(ticket)).platformRestaurant?.id;
    const restaurants = connector.yemeksepetiSettings?.deliveryHeroRestaurants;
    if (!restaurants) throw new Error('Yemeksepeti ayarları bulunamadı');
    const restaurant = restaurants.find((each) => each.restaurantId === restaurantId);
    if (restaurant) updatePosPluginOrderStatus(connector, ticket, restaurant);
  } catch (error) {
    logError('findAndUpdateRestaurantOrderStatus hatasi', error);
  }
}

/** Starts the update without waiting for it. */
export function updatePosPluginOrderStatus(
  connector: Connector,
  ticket: OrderHolder,
  restaurant: DeliveryHeroRestaurant,
): void {
  try {
    const order = readStoredOrder(ticket);
    // Catches null and undefined but lets a key of 0 through. The error ends in the catch below,
    // so no update starts for an order without a key.
    if (order.key == null) throw new Error('Siparişin anahtarı yok');
    startPluginUpdate(connector, order, restaurant);
  } catch (error) {
    logError('updatePosPluginOrderStatus hatasi', error);
  }
}

export function updatePosPluginOrderStatusYS(
  connector: Connector,
  order: YemeksepetiOrder | null | undefined,
  restaurant: DeliveryHeroRestaurant,
): void {
  try {
    startPluginUpdate(connector, order, restaurant);
  } catch (error) {
    logError('updatePosPluginOrderStatusYS hatasi', error);
  }
}

/** The plugin is updated even if the middleware refuses the status. */
async function advance(connector: Connector, ticket: OrderHolder, status: YemeksepetiStatus): StepOutcome {
  const sent = await logInAndSend(connector, ticket, status);
  // Reached after a refused status too, but not after a failed login, which throws on the line
  // before.
  await findAndUpdateRestaurantOrderStatus(connector, ticket);
  return sent ? undefined : false;
}

async function logInAndSend(connector: Connector, ticket: OrderHolder, status: YemeksepetiStatus) {
  const { address, reply } = await logIn(connector);
  return sendOrderStatus(ticket, status, address, tokenOf(reply));
}

/** Also returns the address, because the settings may change during the login. */
async function logIn(connector: Connector): Promise<{ address: string; reply: unknown }> {
  const [address, username, password] = accountOf(connector);
  try {
    const reply = await middleware.login(username, password, address);
    connector.loginResponse = { access_token: tokenOf(reply) };
    return { address, reply };
  } catch (error) {
    // The retry ends by itself. If password "a" is refused and "b" is stored, "b" is tried; if "b"
    // is refused as well and is still the stored one, nothing has changed and the error is thrown.
    if (!(await takeCorrectedSettings(connector))) throw error;
    return logIn(connector);
  }
}

/** Another till may have corrected the password since the settings were read. */
async function takeCorrectedSettings(connector: Connector): Promise<boolean> {
  // Kept to compare by identity after the read: another object in its place means that the
  // settings were replaced meanwhile.
  const held = connector.yemeksepetiSettings;
  const refused = accountOf(connector);
  const [stored] = await getYemeksepetiSettings(currentBranchId());
  // The branch may have changed during the read.
  if (!stored || connector.yemeksepetiSettings !== held) return false;
  // Has to come before the comparison below, because `accountOf` reads from the connector. The
  // stored settings therefore stay in place even when the account proves to be the same.
  connector.yemeksepetiSettings = stored;
  // Compares address, username and password. One differing part is enough for another try.
  if (accountOf(connector).every((part, index) => part === refused[index])) return false;
  // The refused account could not read the restaurants' platform ids.
  await getAllRestaurantAvailability(connector, stored.deliveryHeroRestaurants);
  return true;
}

function startPluginUpdate(
  { yemeksepetiSettings }: Connector,
  order: YemeksepetiOrder | null | undefined,
  { restaurantRemoteId }: DeliveryHeroRestaurant,
): void {
  // The promise is dropped on purpose, so callers go on at once and do not learn the outcome.
  void updatePluginStatus(
    String(order?.key ?? ''),
    yemeksepetiSettings?.onlineSystemKey ?? '',
    restaurantRemoteId,
  );
}

const tokenOf = (reply: unknown) =>
  findPayload<middleware.LoginResponse>(reply, 'access_token')?.access_token ?? '';
