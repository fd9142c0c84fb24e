import { useEffect, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useConfigStore } from '@/core/session/configStore';
import {
  applyDiscountOffer,
  type DiscountOptions,
  findDiscountCurrencyId,
} from '@/features/payment/dialog/applyDiscountOffer';
import { type DiscountOption, generateDiscountOptions } from '@/features/ticket/discounts/discountOptions';
import { useIsMounted } from '@/ui/useIsMounted';

export interface DiscountModalProps extends DiscountOptions {
  /** The number that the offers are made from. */
  amount: number;
  onClose: () => void;
}

const KIND_SETTINGS = {
  rate: 'discountRateEnabled',
  amount: 'discountAmountEnabled',
  'auto-round': 'discountAutoRoundEnabled',
} as const;

/** The offers for the ticket as it is now. Returns null if there is no question to ask; the dialog then closes itself. */
export function useDiscountOffers(props: DiscountModalProps): DiscountOption[] | null {
  const isMounted = useIsMounted();
  const kinds = findEnabledKinds();
  const offers = generateDiscountOptions(props.amount, props.ticket).filter(({ id }) => kinds.includes(id));

  const [finish] = useState(() => {
    const automatic = kinds.length === 1 ? offers.find((offer) => !offer.disabled) : undefined;
    const hasCurrency = Boolean(findDiscountCurrencyId(props));
    if (hasCurrency && props.amount > 0 && !automatic) return null;

    return async (): Promise<void> => {
      if (!hasCurrency)
        getAlertService().error('Para birimi seciniz. İndirim islemi icin para birimi zorunludur.');
      else if (automatic) await applyDiscountOffer(automatic, props);
      if (isMounted()) props.onClose();
    };
  });

  useEffect(() => void finish?.(), [finish]);
  return finish ? null : offers;
}

/** A branch that has switched off every kind gets all of them. */
function findEnabledKinds(): string[] {
  const settings = useConfigStore.getState().configBranchSettings?.generalSettings;
  const enabled = Object.entries(KIND_SETTINGS).filter(([, setting]) => settings?.[setting] !== false);
  return enabled.length ? enabled.map(([kind]) => kind) : Object.keys(KIND_SETTINGS);
}
