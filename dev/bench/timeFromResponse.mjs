/**
 * Milliseconds from the parsed response to the painted list, so the network and the parser are not counted.
 * The response is the first whose data has `member`; the list is there once an element has `testId`.
 */
export async function timeFromResponse(page, { member, testId }, sendRequest) {
  await page.evaluate(watchNextResponse, { member, testId });
  await sendRequest();
  return page.evaluate(() => window.listTime);
}

/** Runs in the page. */
function watchNextResponse({ member, testId }) {
  const { parse } = JSON;
  window.listTime = new Promise((resolve) => {
    JSON.parse = (...args) => {
      const value = parse(...args);
      if (!value?.data?.[member]) return value;
      JSON.parse = parse;
      const start = performance.now();
      const check = () => {
        if (!document.querySelector(`[data-testid="${testId}"]`)) return requestAnimationFrame(check);
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => resolve(performance.now() - start);
        port2.postMessage(null);
      };
      requestAnimationFrame(check);
      return value;
    };
  });
}
