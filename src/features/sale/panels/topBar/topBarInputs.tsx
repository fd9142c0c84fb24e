/*
 * Holds the text inputs of the sale screen's top bar: the customer fields of a package order and
 * the product search, with a variant for phones. Customer fields switch from editable to plain
 * text once the ticket has an id, and both forms read their icon and placeholder from one table.
 * Typed text goes to the sale actions and comes back through the stores, so the inputs keep no
 * copy of their own.
 */
import { useEffect, useRef } from 'react';
import { type TextInput, View } from 'react-native';
import { useSaleActions } from '@/features/sale/saleActions';
import { useIsStarting, useTicketValue } from '@/features/sale/saleSelectors';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { TextField, type TextFieldProps } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { useTones } from '@/ui/theme/tones';
import { useHardwareBack } from '@/ui/useHardwareBack';

/** Android ignores a focus request for a view that is not attached yet. */
const REFOCUS_DELAY = 100;

/**
 * `change` names a handler of the sale actions. `as const` keeps these names literal, so that
 * `actions[change]` is checked by the compiler.
 */
const PACKAGE_FIELDS = {
  customerName: { placeholder: 'Ad Soyad', icon: 'User', change: 'onPackageCustomerNameChange' },
  phoneNumber: { placeholder: 'Telefon', icon: 'Phone', change: 'onPackagePhoneNumberChange' },
  address: { placeholder: 'Adres', icon: 'MapPin', change: 'onPackageAddressChange' },
} as const;

interface PackageInputProps extends Pick<TextFieldProps, 'style'> {
  field: keyof typeof PACKAGE_FIELDS;
}

/** The customer of a phone order. The cloud takes changes only until the order is sent. */
export function PackageInput({ field, style }: PackageInputProps) {
  const isSent = useTicketValue((ticket) => Boolean(ticket.id));
  return isSent ? <SentText field={field} style={style} /> : <EditableInput field={field} style={style} />;
}

/**
 * Without a value the outer view is still rendered with its style, so the field keeps its place in
 * the row.
 */
function SentText({ field, style }: PackageInputProps) {
  const tones = useTones();
  const { icon, placeholder } = PACKAGE_FIELDS[field];
  const value = useTicketValue((ticket) => ticket[field]);
  return (
    <View style={[ns.rowCenter, ns.gap1h, ns.px1, style]}>
      {value ? (
        <>
          <Icon name={icon} size={16} color={tones.subtle} />
          <AppText
            variant="detail"
            tone="default"
            lines={2}
            accessibilityLabel={`${placeholder}: ${value}`}
            style={ns.flex1}
          >
            {value}
          </AppText>
        </>
      ) : null}
    </View>
  );
}

function EditableInput({ field, style }: PackageInputProps) {
  // Separates the handler name from the rest, because `look` is spread onto the field as props.
  const { change, ...look } = PACKAGE_FIELDS[field];
  const actions = useSaleActions();
  // The empty string keeps the input controlled while the ticket has no value for this field.
  const value = useTicketValue((ticket) => ticket[field] ?? '');
  // The start-up replaces the ticket, and with it anything typed before.
  const isStarting = useIsStarting();
  return (
    <TextField
      {...look}
      isCompact
      value={value}
      editable={!isStarting}
      onChangeText={actions[change]}
      autoCorrect={false}
      keyboardType={field === 'phoneNumber' ? 'phone-pad' : 'default'}
      style={style}
    />
  );
}

/**
 * The fixed props come after the spread. Submitting is wrapped in a function so that the key event
 * does not reach `onSearchSubmit` as an argument.
 */
export function ProductSearch(field: Pick<TextFieldProps, 'ref' | 'autoFocus' | 'onClear'>) {
  const { onSearchChange, onSearchSubmit } = useSaleActions();
  const searchText = useSaleStore((sale) => sale.saleSearchText);
  return (
    <SearchField
      {...field}
      isCompact
      placeholder="Arama..."
      value={searchText}
      onChangeText={onSearchChange}
      onSubmitEditing={() => onSearchSubmit()}
      style={ns.flex1}
    />
  );
}

/** Takes the focus when it appears. Its one button both clears and closes it. */
export function PhoneSearch() {
  const { onSearchChange } = useSaleActions();
  const input = useRef<TextInput>(null);
  useEffect(() => {
    // A second attempt in addition to `autoFocus`, made once the view has had time to attach.
    const timer = setTimeout(() => input.current?.focus(), REFOCUS_DELAY);
    // Cancels the pending focus if the search is closed within the delay.
    return () => clearTimeout(timer);
  }, []);

  // Also empties the search text, which lives in the store and would otherwise outlast the field.
  // The setter is read through getState, so the component does not subscribe to the store for it.
  const close = () => {
    useSaleStore.getState().setSaleMobileSearchActive(false);
    onSearchChange('');
  };
  // The hardware back button does the same as the X.
  useHardwareBack(close);
  return (
    <>
      <ProductSearch ref={input} autoFocus onClear={undefined} />
      <IconButton icon="X" label="Aramayı kapat" size={20} onPress={close} />
    </>
  );
}
