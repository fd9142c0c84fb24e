/*
 * Gathers the Yemeksepeti operations on one shared object, so that screens and other services can
 * call them without passing a connector. The operations live in modules as functions that take the
 * connector first; `bound` fills in that argument. What they share is held in two places: the
 * working set as fields of the class, and the run state in `state`, reached through accessors.
 * Loading the module creates the single instance, registers it for new-order notices and
 * subscribes it to session events. A branch change empties both places, and the end of a session
 * also drops the callbacks.
 */
import { onBranchChanged, onSessionEnded } from '@/core/session/sessionEvents';
import type { ConnectorCallbacks } from '../connectorCallbacks';
import { registerNewOrderNotice } from '../newOrderNotices';
import {
  type Connector,
  EMPTY_WORKING_SET,
  logError,
  updateState,
  type WorkingSet,
} from './connectorContext';
import * as menuMatching from './matching/menuMatching';
import * as menuSheet from './matching/menuSheet';
import { matchYemeksepetiTicketProducts } from './matching/ticketMatching';
import * as defaultProduct from './orders/defaultProduct';
import * as details from './orders/orderDetails';
import * as intake from './orders/orderIntake';
import * as orderTicket from './orders/orderTicket';
import { transformToPackageFormat } from './orders/packageRow';
import * as waitingLines from './orders/waitingLines';
import * as notification from './status/notification';
import * as orderStatus from './status/orderStatus';
import * as restaurants from './status/restaurants';
import { createYemeksepetiState } from './yemeksepetiStates';

/** Holds what the operations share between calls. The package order screen seeds it with `updateState`. */
export class YemeksepetiFullService implements Connector {
  /**
   * Replaced as a whole by `resetState`, so read it through the connector and do not keep a
   * reference to it across a branch change.
   */
  state = createYemeksepetiState();
  callbacks: ConnectorCallbacks = {};
  /**
   * This and the nullable fields below start as null until they are seeded, so operations have to
   * cope with a connector that has no settings yet.
   */
  yemeksepetiSettings: WorkingSet['yemeksepetiSettings'] = null;
  loginResponse: WorkingSet['loginResponse'] = null;
  integrationMatches: WorkingSet['integrationMatches'] = null;
  menuMatching: WorkingSet['menuMatching'] = null;
  ticketOperations: WorkingSet['ticketOperations'] = null;
  salesPage: WorkingSet['salesPage'] = null;
  config: WorkingSet['config'] = null;
  packagePage: WorkingSet['packagePage'] = null;
  private _onNewOrderCreated?: () => void;

  /**
   * Field initializers run in order, but `bound` is a method on the prototype and so is already
   * available here. The result keeps its connector, which lets callers pass the function around
   * without its object.
   */
  updateState = this.bound(updateState);
  setCallbacks = (callbacks: ConnectorCallbacks): void => {
    // Merged, so several callers can each set their own part. A callback given again replaces the
    // earlier one.
    this.callbacks = { ...this.callbacks, ...callbacks };
  };
  resetState = (): void => {
    this.state = createYemeksepetiState();
  };

  setOnNewOrderCreated = (listener: () => void): void => {
    // Holds one listener: setting another replaces it.
    this._onNewOrderCreated = listener;
  };
  /**
   * Does nothing while no listener is set, so a notice that arrives early is dropped and not kept
   * for later.
   */
  notifyNewOrderCreated = (): void => this._onNewOrderCreated?.();
  /**
   * Goes through `notifyNewOrderCreated` and reads the listener at the time of the call, so it can
   * be registered before a listener exists.
   */
  triggerNewOrderCreated = (): void => this.notifyNewOrderCreated();
  showOrderNotification = this.bound(notification.showOrderNotification);
  testNotificationSound = this.bound(notification.testNotificationSound);

  login = this.bound(orderStatus.login);
  changeOrderStatus = this.bound(orderStatus.changeOrderStatus);
  changeOrderStatusPaymentAfter = this.bound(orderStatus.changeOrderStatusPaymentAfter);
  /**
   * Chooses between the three handlers below by the ticket's status. Called directly, those skip
   * this check, and the later two also need the order as an argument.
   */
  handleYemeksepetiOrder = this.bound(orderStatus.handleYemeksepetiOrder);
  handleNewYemeksepetiOrder = this.bound(orderStatus.handleNewYemeksepetiOrder);
  handlePreparedYemeksepetiOrder = this.bound(orderStatus.handlePreparedYemeksepetiOrder);
  handleOnDeliveryYemeksepetiOrder = this.bound(orderStatus.handleOnDeliveryYemeksepetiOrder);
  findAndUpdateRestaurantOrderStatus = this.bound(orderStatus.findAndUpdateRestaurantOrderStatus);
  updatePosPluginOrderStatus = this.bound(orderStatus.updatePosPluginOrderStatus);
  updatePosPluginOrderStatusYS = this.bound(orderStatus.updatePosPluginOrderStatusYS);

  getAvailabilityStatus = this.bound(restaurants.getAvailabilityStatus);
  /**
   * Writes into the records it is given, so pass the ones whose ids should be filled.
   */
  getAllRestaurantAvailability = this.bound(restaurants.getAllRestaurantAvailability);
  changeRestaurantStatus = this.bound(restaurants.changeRestaurantStatus);
  submitCatalog = this.bound(restaurants.submitCatalog);
  updateCatalogItem = this.bound(restaurants.updateCatalogItem);

  autoCreateYemeksepetiOrder = this.bound(intake.autoCreateYemeksepetiOrder);
  saveAndUpdateYemeksepetiOrder = this.bound(intake.saveAndUpdateYemeksepetiOrder);
  checkAndTriggerOnlinePrint = this.bound(intake.checkAndTriggerOnlinePrint);
  triggerYemeksepetiPrint = this.bound(intake.triggerYemeksepetiPrint);
  createAutoCreateBackup = this.bound(waitingLines.createAutoCreateBackup);
  restoreAutoCreateBackup = this.bound(waitingLines.restoreAutoCreateBackup);
  processYemeksepetiProducts = this.bound(orderTicket.processYemeksepetiProducts);
  findUnmatchedProducts = this.bound(orderTicket.findUnmatchedProducts);
  processProductsWithDefault = this.bound(orderTicket.processProductsWithDefault);
  createYemeksepetiTicket = this.bound(orderTicket.createYemeksepetiTicket);

  ensureDefaultYemeksepetiProduct = this.bound(defaultProduct.ensureDefaultYemeksepetiProduct);
  createDefaultYemeksepetiProduct = this.bound(defaultProduct.createDefaultYemeksepetiProduct);
  retrieveCreatedProduct = this.bound(defaultProduct.retrieveCreatedProduct);
  /**
   * Assigned without `bound`, because it takes no connector as its first argument. Wrapping it
   * would shift its parameters by one.
   */
  createManualProduct = defaultProduct.createManualProduct;

  transformToPackageFormat = this.bound(transformToPackageFormat);
  prepareYemeksepetiOrderDetails = this.bound(details.prepareYemeksepetiOrderDetails);
  processUnmatchedProductForDetails = this.bound(details.processUnmatchedProductForDetails);
  processYemeksepetiTicket = this.bound(details.processYemeksepetiTicket);

  matchYemeksepetiTicketProducts = this.bound(matchYemeksepetiTicketProducts);
  findAndSelectMatchingProduct = this.bound(menuMatching.findAndSelectMatchingProduct);
  confirmProductMatch = this.bound(menuMatching.confirmProductMatch);
  removeProductMatch = this.bound(menuMatching.removeProductMatch);
  validateExcelHeaders = menuSheet.validateExcelHeaders;
  /**
   * Looks up the matches when called, not when the service is built, so a later seeding takes
   * effect. Before any seeding, undefined is passed.
   */
  processExcelFile = (file: menuSheet.SheetFile) =>
    menuSheet.processExcelFile(file, this.integrationMatches?.getAll);
  /**
   * Returns at once and logs a failure, so a click handler can call it without dealing with a
   * promise.
   */
  downloadMatchingExcel = (...sheet: Parameters<typeof menuSheet.downloadMatchingExcel>): void => {
    menuSheet
      .downloadMatchingExcel(...sheet)
      .catch((error) => logError('downloadMatchingExcel hatasi', error));
  };

  /**
   * This and the accessors below read `this.state` afresh, so they follow `resetState` to the new
   * object. Plain fields would keep the old values.
   */
  get isLoopEnable() {
    return this.state.isLoopEnable;
  }
  set isLoopEnable(value) {
    this.state.isLoopEnable = value;
  }
  get running() {
    return this.state.running;
  }
  set running(value) {
    this.state.running = value;
  }
  get isLogEnable() {
    return this.state.isLogEnable;
  }
  set isLogEnable(value) {
    this.state.isLogEnable = value;
  }
  get restaurantInfos() {
    return this.state.restaurantInfos;
  }
  /**
   * The opening and catalogue calls search this list, so a restaurant missing from it is not found
   * there even if the settings contain it.
   */
  set restaurantInfos(value) {
    this.state.restaurantInfos = value;
  }
  get settings() {
    return this.state.settings;
  }
  set settings(value) {
    this.state.settings = value;
  }
  get middlewareUrl() {
    return this.state.middlewareUrl;
  }
  /**
   * Moves the catalogue calls to another address. Login and order status keep using the one from
   * `accountOf`.
   */
  set middlewareUrl(value) {
    this.state.middlewareUrl = value;
  }
  get pluginUrl() {
    return this.state.pluginUrl;
  }
  set pluginUrl(value) {
    this.state.pluginUrl = value;
  }
  get serviceStatus() {
    return this.state.serviceStatus;
  }
  set serviceStatus(value) {
    this.state.serviceStatus = value;
  }
  /**
   * A value of the run state, unrelated to the imported module of the same name whose functions
   * are bound above.
   */
  get orderStatus() {
    return this.state.orderStatus;
  }
  set orderStatus(value) {
    this.state.orderStatus = value;
  }

  /**
   * The type parameters carry an operation's remaining arguments and its result over to the bound
   * function, so a changed signature in a module shows up at the callers. The arrow function fixes
   * `this` to the instance.
   */
  private bound<Args extends unknown[], Result>(operation: (connector: Connector, ...args: Args) => Result) {
    return (...args: Args): Result => operation(this, ...args);
  }
}

/**
 * Importers share this object, so settings seeded in one place are seen by the others.
 */
export const yemeksepetiFullService = new YemeksepetiFullService();

/** @public */
export default yemeksepetiFullService;

// Runs on import, so the module has to be loaded before a notice can reach the service. The
// function is handed over without its object, which works because it is an arrow function.
registerNewOrderNotice('Yemeksepeti', yemeksepetiFullService.triggerNewOrderCreated);

/** Otherwise the next branch's orders would be reported with this branch's credentials. */
function forgetBranch(): void {
  // Writes the empty values into the existing instance and does not create a new one, because
  // importers and the bound operations hold on to it.
  Object.assign(yemeksepetiFullService, EMPTY_WORKING_SET);
  yemeksepetiFullService.resetState();
}

// The callbacks stay in place here, since a change of branch alone does not call for setting them
// again.
onBranchChanged(forgetBranch);
// Clears what a branch change clears and then the callbacks, so functions set during the ended
// session are not called in the next.
onSessionEnded(() => {
  forgetBranch();
  yemeksepetiFullService.callbacks = {};
});
