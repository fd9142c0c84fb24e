export const buttonWith = (text: string) =>
  [...document.querySelectorAll<HTMLElement>('[role=button]')].find((button) =>
    button.textContent?.includes(text),
  ) as HTMLElement;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Resolves after the browser has painted the next frame. */
export const frameDrawn = () =>
  new Promise((resolve) => {
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
  });

const atShare = (values: number[], share: number) =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length * share)] ?? Number.NaN;

/** Times `run` until its result is painted, each time after `prepare`: the first time, and the median of the others. */
export async function timeRuns(
  count: number,
  prepare: () => unknown,
  run: () => unknown,
): Promise<[number, number]> {
  const times: number[] = [];
  for (let at = 0; at < count; at++) {
    prepare();
    // A random phase, so that the wait for the display's next frame does not favour some durations.
    await pause(400 + Math.random() * 17);
    const start = performance.now();
    // An asynchronous run waits for its own frame.
    await (run() ?? frameDrawn());
    times.push(performance.now() - start);
  }
  const [first = Number.NaN, ...later] = times;
  return [first, atShare(later, 0.5)];
}

/** From the tap on a product to the frame with its dialog: the first time, and the median of the others. */
export async function dialogTimes(): Promise<[number, number]> {
  const times: number[] = [];
  for (let run = 0; run < 15; run++) {
    await pause(400);
    const start = performance.now();
    buttonWith('₺').click();
    await frameDrawn();
    times.push(performance.now() - start);
    await pause(400);
    buttonWith('İptal').click();
  }
  const [first = Number.NaN, ...later] = times;
  return [first, atShare(later, 0.5)];
}

/** The time between two frames while the product list scrolls: the median and the 95th percentile. */
export async function scrollTimes(): Promise<[number, number]> {
  const list = [...document.querySelectorAll('div')].find(
    (view) => view.scrollHeight > 5000 && getComputedStyle(view).overflowY === 'auto',
  ) as HTMLElement;
  const times: number[] = [];
  for (let frame = 0; frame < 120; frame++) {
    const start = performance.now();
    list.scrollTop += 40;
    await new Promise(requestAnimationFrame);
    times.push(performance.now() - start);
  }
  return [atShare(times, 0.5), atShare(times, 0.95)];
}
