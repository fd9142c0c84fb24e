import { liveDay, type Outcome } from './day';
import type { Deed } from './deeds';

const SIMPLER: ((deed: Deed) => Partial<Deed>)[] = [
  () => ({ trouble: undefined }),
  () => ({ printer: undefined }),
  () => ({ outcomes: [] }),
  () => ({ isDoubleTap: false }),
  ({ dishes }) => ({ dishes: dishes.slice(0, 1) }),
];

/** Leaves out deeds, troubles and dishes for as long as the same type of problem remains. */
export async function shrink(day: Deed[], seed: number, type: string): Promise<Outcome> {
  let deeds = day;
  const tryWith = async (fewer: Deed[]) => {
    const { problems } = await liveDay(fewer, seed);
    if (problems.some((problem) => problem.startsWith(type))) deeds = fewer;
  };
  for (const size of [9, 4, 2, 1, 1]) {
    for (let end = deeds.length; end > 0; end -= size) {
      await tryWith(deeds.filter((_, index) => index < end - size || index >= end));
    }
  }
  for (const { no } of deeds) {
    for (const change of SIMPLER) {
      await tryWith(deeds.map((deed) => (deed.no === no ? { ...deed, ...change(deed) } : deed)));
    }
  }
  return liveDay(deeds, seed);
}
