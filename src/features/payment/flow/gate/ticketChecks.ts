/*
 * Holds the two checks that a ticket must pass before payment: mandatory properties on its lines
 * and mandatory tags on the ticket. Each returns true silently, or tells the user what is missing
 * and points the screen to it before returning false. Callers therefore need no message of their
 * own.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { validateTicketProperties } from '@/features/ticket/adding/usePropertyValidation';
import { findMissingTagGroup } from '@/features/ticket/tags/tagRules';
import type { PaymentGateOptions } from './gateTypes';

/** Returns false and marks the lines whose mandatory properties are missing. */
export function checkProperties({
  ticket,
  allProducts,
  onPropertyValidationFail,
}: PaymentGateOptions): boolean {
  const { isValid, errors, invalidTransactionIds } = validateTicketProperties(ticket.products, allProducts);
  if (isValid) return true;
  const messages = errors.map(({ message }) => message);
  const about = { errorCount: errors.length, errors: messages };
  log('Payment', 'warn', 'handlePayment failed: property validation failed', about);
  // Each error gets its own warning, while the log has a single entry for them all.
  for (const message of messages) getAlertService().warning(message);
  onPropertyValidationFail?.(invalidTransactionIds);
  return false;
}

/** Returns false and opens the tags dialog if a mandatory tag has no value. */
export function checkMandatoryTags(options: PaymentGateOptions): boolean {
  const missing = findMissingTagGroup(options.ticketTagGroups, options.ticket.tags);
  if (!missing) return true;
  getAlertService().toast(`"${missing.name}" etiketi zorunludur. Lütfen bir etiket seçiniz.`, 'warning');
  // One group is handled per call, so a ticket lacking two tags needs another check after the
  // first is filled in. The group is set before the dialog is shown, so that it has one to
  // display.
  options.setSelectedTagGroup(missing);
  options.setShowTicketTagsModal(true);
  return false;
}
