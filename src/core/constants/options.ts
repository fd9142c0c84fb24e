/** Income is type 0, expense type 1. */
export const CASE_MOVEMENTS = [
  { name: 'Gelir Hareketleri', type: 0 },
  { name: 'Gider Hareketleri', type: 1 },
];

/** The kinds of business that onboarding offers; `value` is stored. */
export const COMPANY_TYPES = [
  { value: 'Restaurant', label: 'Restoran' },
  { value: 'Cafe', label: 'Cafe' },
  { value: 'BakeryAndPastryShop', label: 'Pastane' },
  { value: 'Market', label: 'Market' },
  { value: 'Hotel', label: 'Otel' },
];

/** The kinds of department that onboarding offers; `type` is a name of `DepartmentType`. */
export const DEPARTMENT_CARDS = [
  {
    type: 'AlaCarte',
    name: 'Restaurant',
    description:
      'Carilerin yer ve masa seçimini kolayca yapabileceğiniz bir ara yüzle personelinizin servis kalitesini artırarak kusursuz sipariş yönetimini deneyimleyin.',
    disabled: false,
  },
];

export const TIME_FORMAT = 'HH:mm';
