/** A delivery platform as its tickets name it. */
export type PlatformName = 'Yemeksepeti' | 'TrendyolYemek' | 'GetirYemek';

const connectors = new Map<PlatformName, () => void>();

/** A connector registers here to learn that the cloud has new or missed orders of its platform. */
export function registerNewOrderNotice(platform: PlatformName, notify: () => void): void {
  connectors.set(platform, notify);
}

export function notifyConnectorOfNewOrders(platform: PlatformName): void {
  connectors.get(platform)?.();
}
