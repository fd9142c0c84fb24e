import { useLayoutEffect } from 'react';
import { useHomeStore } from '@/data/home/homeStore';
import { formatDate } from '@/ui/clockTexts';

const MINUTE = 60_000;

/** Today's date as text. Tills run for days, so it is checked every minute. */
export function useFormattedDate(): string {
  useLayoutEffect(() => {
    storeToday();
    const timer = setInterval(storeToday, MINUTE);
    return () => clearInterval(timer);
  }, []);
  return useHomeStore((home) => home.homeFormattedDate);
}

function storeToday(): void {
  const { homeFormattedDate, setHomeFormattedDate } = useHomeStore.getState();
  const today = formatDate(new Date());
  if (today !== homeFormattedDate) setHomeFormattedDate(today);
}
