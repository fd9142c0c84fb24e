/*
 * Passes each edit through `maskTime` together with the current time, so a refused key, such as
 * the 4 in "24", leaves the stored time unchanged.
 */
import { ns } from '@/ui/theme/atomicStyles';
import { maskTime } from './clockTime';
import { TextField, type TextFieldProps } from './TextField';

interface TimeFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  /** Hours and minutes, such as "08:30". */
  time: string | null;
  /**
   * Also receives incomplete times, such as "09:3".
   */
  onChangeTime: (time: string | null) => void;
}

export const TimeField = ({ time, onChangeTime, ...field }: TimeFieldProps) => (
  <TextField
    keyboardType="number-pad"
    maxLength={5}
    style={ns.flex1}
    {...field}
    value={time ?? ''}
    onChangeText={(text) => onChangeTime(maskTime(text, time))}
  />
);
