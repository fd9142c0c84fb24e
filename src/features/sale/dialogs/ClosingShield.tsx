import { useState } from 'react';
import { OpeningShield } from '@/ui/dialogs/OpeningShield';

/**
 * Covers the screen for a moment after a dialog closes. The second tap of a double tap would otherwise press
 * the product or the payment button under it.
 */
export function ClosingShield({ isOpen }: { isOpen: boolean }) {
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  return wasOpen && !isOpen ? <OpeningShield /> : null;
}
