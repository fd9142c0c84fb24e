/** Corner radii by purpose. */
export const radius = { small: 6, control: 10, card: 12, dialog: 16, pill: 9999 };
