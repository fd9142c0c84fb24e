/*
 * Shows the discount offers as radio rows and gives the chosen one to applyDiscountOffer. Only the
 * kind of the choice is remembered, while the offers are made anew from the current ticket at each
 * render. When useDiscountOffers returns null nothing is drawn, because the hook then finishes and
 * closes by itself.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { applyDiscountOffer } from '@/features/payment/dialog/applyDiscountOffer';
import { whileOpen } from '@/features/sale/dialogs/whileOpen';
import type { DiscountOption } from '@/features/ticket/discounts/discountOptions';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { formatMoney } from '../formatMoney';
import { type DiscountModalProps, useDiscountOffers } from './useDiscountOffers';

function DiscountModalInner(props: DiscountModalProps) {
  const { isTablet } = useDeviceType();
  const offers = useDiscountOffers(props);
  const [kind, setKind] = useState<DiscountOption['id']>();
  // Has to stay below the hooks, which must run in the same order at each render.
  if (!offers) return null;
  // Looked up again each time, so a choice of 50 as the total is a discount of 50 on a bill of 100
  // and of 40 once the bill is 90. A kind that has become disabled counts as not chosen, which
  // blocks confirming.
  const selected = offers.find(({ id, disabled }) => id === kind && !disabled);

  // The dialog can be closed while saving; the ticket stays busy until the request ends.
  return (
    <DialogFrame
      form="sheet"
      title="İndirim Seç"
      icon="Percent"
      heightRatio={isTablet ? 0.65 : 0.7}
      scrolls={false}
      canConfirm={selected !== undefined}
      busyText=""
      closesWhileBusy
      cancelsWhileBusy
      onConfirm={() => selected && applyDiscountOffer(selected, props)}
      onClose={props.onClose}
    >
      {offers.length ? (
        <ScrollView>
          <View role="radiogroup" aria-label="İndirim Seç">
            {offers.map((offer) => (
              <OfferRow key={offer.id} offer={offer} isSelected={offer === selected} onSelect={setKind} />
            ))}
          </View>
        </ScrollView>
      ) : (
        <EmptyState icon="Percent" title="İndirim secenegi bulunamadı" />
      )}
    </DialogFrame>
  );
}

/** Offers a number as a percentage, as an amount and as the total to pay, and applies the chosen discount. */
export const DiscountModal = whileOpen(DiscountModalInner);

interface OfferRowProps {
  offer: DiscountOption;
  isSelected: boolean;
  onSelect: (kind: DiscountOption['id']) => void;
}

/**
 * The figure on the right is what remains to be paid, not the size of the discount.
 */
const OfferRow = ({ offer, isSelected, onSelect }: OfferRowProps) => (
  <ListRow
    role="radio"
    title={offer.name}
    detail={offer.description}
    isSelected={isSelected}
    disabled={offer.disabled}
    leading={<ChoiceMark isChecked={isSelected} />}
    trailing={
      <AppText variant="subtitle" tone={isSelected ? 'accent' : 'default'}>
        {formatMoney(offer.remaining)}
      </AppText>
    }
    style={[ns.px5, ns.py4]}
    onPress={() => onSelect(offer.id)}
  />
);
