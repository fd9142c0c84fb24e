/*
 * Shows a customer's phone numbers in one card, as plain text for a single number and as a
 * numbered list for several. The list is gathered first, and its length then picks the form.
 */
import { StyleSheet, View } from 'react-native';
import type { CaseCustomer } from '@/data/cashDesk/caseTypes';
import { AppText } from '@/ui/controls/AppText';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { InfoCard } from '../CustomerCards';

/** All phone numbers of the customer. */
export function PhoneCard({ customer }: { customer?: CaseCustomer | null }) {
  // A main phone of '-' counts as no number.
  const main = customer?.phone === '-' ? undefined : customer?.phone;
  // Empty entries go before the numbering, so positions have no gaps: with no main phone, the two
  // others become 1 and 2.
  const phones = [main, customer?.phoneNumber2, customer?.phoneNumber3]
    .filter(Boolean)
    .map((number, at) => ({ number, position: at + 1 }));
  // With no number at all, the value is undefined.
  if (phones.length < 2) return <InfoCard icon="Phone" label="Telefon" value={phones[0]?.number} />;
  return (
    <InfoCard icon="Phone" label={`Telefon (${phones.length})`}>
      <View style={ns.gap0h}>
        {phones.map(({ number, position }) => (
          <View key={position} style={[ns.rowCenter, ns.gap1h]}>
            <View style={[styles.badge, ns.center, primaryFill]}>
              <AppText size={11} weight="bold" tone="inverse">
                {position}
              </AppText>
            </View>
            <AppText variant="label" weight="semibold" tone="default">
              {number}
            </AppText>
          </View>
        ))}
      </View>
    </InfoCard>
  );
}

/**
 * The radius is half of 18, so a one-digit badge is round.
 */
const styles = StyleSheet.create({ badge: { minWidth: 18, minHeight: 18, borderRadius: 9 } });
