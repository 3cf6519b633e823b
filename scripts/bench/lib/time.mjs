/** The value that this share of all values doesn't exceed. */
export const percentile = (values, share) => values.toSorted((a, b) => a - b)[Math.floor((values.length - 1) * share)];

export const median = (values) => percentile(values, 0.5);

/** The median of several runs, one after the other. */
export async function medianOf(runs, measureOnce) {
  const values = [];
  for (let run = 0; run < runs; run++) values.push(await measureOnce(run));
  return median(values);
}

/**
 * Milliseconds from the end of a tap on `target` to the first frame in which `isShown(element, argument)` holds.
 * `isShown` runs in the page, so it sees nothing but its two arguments; `element` is the one that was tapped.
 */
export async function timeTap(target, isShown, argument) {
  const check = await target.page().evaluateHandle(`(() => ({ isShown: ${isShown} }))()`);
  const watch = await target.evaluateHandle(
    (element, [page, value]) => ({
      milliseconds: new Promise((resolve, reject) => {
        const look = (start) => {
          const elapsed = performance.now() - start;
          if (page.isShown(element, value)) resolve(elapsed);
          else if (elapsed > 30_000) reject(new Error('The tap showed no result'));
          else requestAnimationFrame(() => look(start));
        };
        const onTap = ({ timeStamp }) => requestAnimationFrame(() => look(timeStamp));
        addEventListener('pointerup', onTap, { capture: true, once: true });
      }),
    }),
    [check, argument],
  );
  await target.click();
  const elapsed = await watch.evaluate(({ milliseconds }) => milliseconds);
  await Promise.all([check.dispose(), watch.dispose()]);
  return elapsed;
}

/** With these, `fetch` speaks to the service as the collector of `page`. */
export async function headersOf(page) {
  const cookies = await page.context().cookies();
  return {
    Cookie: cookies.map(({ name, value }) => `${name}=${value}`).join('; '),
    'Content-Type': 'application/json',
  };
}

/** Milliseconds that the service takes to answer the collector of `page`. A `body` is sent by `method`. */
export async function timeAnswer(page, url, body, method = 'POST') {
  const headers = await headersOf(page);
  return medianOf(9, async () => {
    const start = performance.now();
    const answer = await fetch(url, body ? { method, headers, body: JSON.stringify(body) } : { headers });
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${url}: ${answer.status} ${text}`);
    return performance.now() - start;
  });
}
