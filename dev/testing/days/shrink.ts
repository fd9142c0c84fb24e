/*
 * Makes a bad day smaller by living changed copies of it. A copy replaces the day only if one of
 * its problems still starts with the given type, so each attempt builds on the last success. Deeds
 * go first, as each one that is left costs six more runs at the end.
 */
import { liveDay, type Outcome } from './day';
import type { Day, Deed } from './deeds';

const SIMPLER: ((deed: Deed) => Partial<Deed>)[] = [
  () => ({ trouble: undefined }),
  () => ({ printer: undefined }),
  () => ({ outcomes: [] }),
  () => ({ isDoubleTap: false }),
  () => ({ isImpatient: false }),
  ({ dishes }) => ({ dishes: dishes.slice(0, 1) }),
];

/** Leaves out deeds, customs, troubles and dishes for as long as the same type of problem remains. */
export async function shrink(bad: Day, type: string): Promise<Outcome> {
  let day = bad;
  const tryWith = async (change: Partial<Day>) => {
    const simpler = { ...day, ...change };
    const { problems } = await liveDay(simpler);
    if (problems.some((problem) => problem.startsWith(type))) day = simpler;
  };
  for (const size of [9, 4, 2, 1, 1]) {
    // Works from the back, so that indexes before the cut stay valid whether or not it is kept.
    // Ten deeds in steps of 4 lose 6 to 9, then 2 to 5, then 0 and 1.
    for (let end = day.deeds.length; end > 0; end -= size) {
      await tryWith({ deeds: day.deeds.filter((_, index) => index < end - size || index >= end) });
    }
  }
  for (const custom of day.customs) {
    await tryWith({ customs: day.customs.filter((name) => name !== custom) });
  }
  for (const { no } of day.deeds) {
    for (const change of SIMPLER) {
      const deeds = day.deeds.map((deed) => (deed.no === no ? { ...deed, ...change(deed) } : deed));
      await tryWith({ deeds });
    }
  }
  return liveDay(day);
}
