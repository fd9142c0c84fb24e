/*
 * Defines the words used for Trendyol order states and the starting values of the connector.
 * Actions that are sent and states that a package reports are separate vocabularies: the action is
 * 'picked', while the package state is 'Picking'.
 */
import type { TrendyolSettings } from './trendyolSettings';

/** The action sent to Trendyol: the last segment of the path. */
export const TrendyolStatus = {
  Accept: 'picked',
  Prepared: 'invoiced',
  OnDelivery: 'manual-shipped',
  Delivered: 'manual-delivered',
  Rejected: 'unsupplied',
} as const;
/**
 * A union of the values, not of the keys: it admits 'picked' but not 'Accept'.
 */
export type TrendyolStatus = (typeof TrendyolStatus)[keyof typeof TrendyolStatus];

export const TrendyolPackageStatus = {
  Created: 'Created',
  Picking: 'Picking',
  Invoiced: 'Invoiced',
  Shipped: 'Shipped',
  Delivered: 'Delivered',
  UnDelivered: 'UnDelivered',
  Accepted: 'Accepted',
  Returned: 'Returned',
  Repack: 'Repack',
  UnPacked: 'UnPacked',
  UnSupplied: 'UnSupplied',
  Cancelled: 'Cancelled',
} as const;
export type TrendyolPackageStatus = (typeof TrendyolPackageStatus)[keyof typeof TrendyolPackageStatus];

export interface TrendyolConnectorState {
  isLoopEnable: boolean;
  running: boolean;
  isLogEnable: boolean;
  settings: TrendyolSettings | null;
  serviceStatus: boolean;
  isProcessing: boolean;
}

export const initialTrendyolState: TrendyolConnectorState = {
  isLoopEnable: false,
  running: false,
  isLogEnable: false,
  settings: null,
  serviceStatus: false,
  isProcessing: false,
};

/**
 * The cast on the promise is needed because a bare null would get the type `null`, and no promise
 * could be assigned later.
 */
export const initialTrendyolInitState = {
  isInitialized: false,
  initializationPromise: null as Promise<void> | null,
};
