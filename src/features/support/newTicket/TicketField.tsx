/*
 * Draws the title or the description input, chosen by the field name, which also selects its
 * wording, its length limits and its place in the home store. Typing writes straight to the store.
 * Leaving the input marks the field as touched, and only then can its error appear, whereas the
 * counter below reacts from the start.
 */
import { StyleSheet, View } from 'react-native';
import { type NewTicketField, useHomeStore } from '@/data/home/homeStore';
import { AppText } from '@/ui/controls/AppText';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FieldLabel } from './FieldLabel';
import { findFieldError, LENGTHS } from './ticketForm';

/**
 * The constant assertion keeps the icon names as literals, which the label's icon type requires.
 */
const FIELDS = {
  title: {
    icon: 'FileText',
    label: 'Konu Başlığı *',
    placeholder: 'Sorunun kısa bir açıklamasını yazın',
    lines: 1,
  },
  description: {
    icon: 'ClipboardList',
    label: 'Detaylı Açıklama *',
    placeholder:
      'Sorununuzu mümkün olduğunca detaylı açıklayın. Hangi adımları izlediğinizi, ne zaman ortaya çıktığını ve hata mesajlarını belirtin.',
    lines: 5,
  },
} as const;

const home = useHomeStore.getState;

/** One input of the form with its counter and error. */
export function TicketField({ field }: { field: NewTicketField }) {
  const theme = useThemeTokens();
  // Selects the text of this field only, so typing in one input does not re-render the other.
  const text = useHomeStore(({ homeNewTicket }) => homeNewTicket.form[field]);
  const isTouched = useHomeStore(({ homeNewTicket }) => homeNewTicket.touched[field]);
  const { icon, label, placeholder, lines } = FIELDS[field];
  // The upper limit is enforced by the input itself through its maximum length. Only the lower one
  // leads to messages.
  const { min, max } = LENGTHS[field];
  // Independent of touch. An empty title shows 0/100 in the warning tone without a hint, "abc"
  // adds the hint that 5 characters are needed, and the fifth character clears both.
  const isShort = text.length < min;
  // Sending marks both fields as touched too, so errors can also appear without the input having
  // lost focus.
  const error = isTouched ? findFieldError(field, text) : undefined;
  return (
    <View style={ns.gap1h}>
      <FieldLabel icon={icon} text={label} />
      <TextField
        accessibilityLabel={label}
        placeholder={placeholder}
        value={text}
        maxLength={max}
        multiline={lines > 1}
        numberOfLines={lines}
        error={Boolean(error)}
        boxStyle={[lines > 1 && styles.tall, error ? theme.bgDanger50 : null]}
        onChangeText={(value) => home().setHomeNewTicketFormField({ field, value })}
        onBlur={() => home().setHomeNewTicketTouchedField({ field, value: true })}
      />
      <View style={[ns.rowEnd, ns.gap1]}>
        <AppText variant="caption" tone={isShort ? 'warning' : 'subtle'}>
          {text.length}/{max}
        </AppText>
        {isShort && text ? (
          <AppText variant="caption" tone="warning">
            (En az {min} karakter gerekli)
          </AppText>
        ) : null}
      </View>
      {error ? (
        <AppText variant="detail" tone="danger" role="alert">
          {error}
        </AppText>
      ) : null}
    </View>
  );
}

/**
 * Applied to fields of more than one line, which is the description.
 */
const styles = StyleSheet.create({ tall: { minHeight: 120 } });
