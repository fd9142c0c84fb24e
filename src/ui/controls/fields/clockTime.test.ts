/*
 * Types times key by key through `maskTime`, feeding each result back as the previous value as the
 * field does.
 */
import { maskTime } from './clockTime';

/** Returns the field's text after typing the keys; "<" deletes the last character. */
function typeTime(keys: string): string {
  let time: string | null = null;
  for (const key of keys) {
    const shown: string = time ?? '';
    time = maskTime(key === '<' ? shown.slice(0, -1) : shown + key, time);
  }
  return time ?? '';
}

// In "8.30" the dot turns 8 into 08. Deleting twice from "09:30" leaves "09", because the colon
// goes with the 3.
test.each([
  { keys: '0930', time: '09:30' },
  { keys: '24', time: '2' },
  { keys: '93', time: '9' },
  { keys: '8.30', time: '08:30' },
  { keys: '2360', time: '23:6' },
  { keys: 'a1:2b34', time: '12:34' },
  { keys: '0930<', time: '09:3' },
  { keys: '0930<<', time: '09' },
  { keys: '0930<<<<', time: '' },
])('the keys $keys make the time "$time"', ({ keys, time }) => {
  expect(typeTime(keys)).toBe(time);
});
