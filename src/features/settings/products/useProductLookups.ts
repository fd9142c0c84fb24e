import { useEffect } from 'react';
import { useCurrenciesQuery } from '@/data/payments/paymentQueries';
import { useVatTemplatesQuery } from '@/data/vats/vatQueries';

const NO_TEMPLATES: never[] = [];

/** `currencyId` is that of the default currency, or empty while none is loaded. */
export function useProductLookups() {
  const { data: vatTemplates = NO_TEMPLATES, isLoading: isVatLoading } = useVatTemplatesQuery();
  const { data: currencies = [] } = useCurrenciesQuery();
  const currencyId = (currencies.find(({ isDefault }) => isDefault) ?? currencies[0])?.id ?? '';
  return { vatTemplates, isVatLoading, currencyId };
}

/** Chooses the first VAT template whenever the form has none. */
export function useDefaultVat(
  chosenId: string | null,
  setFields: (fields: { vatTemplateId: string }) => void,
) {
  const firstId = useVatTemplatesQuery().data?.[0]?.id;
  useEffect(() => {
    if (firstId && !chosenId) setFields({ vatTemplateId: firstId });
  }, [firstId, chosenId, setFields]);
}
