/**
 * Counts what a page asks the network for, from now on; sizes are kB as they travel.
 * @param {import('@playwright/test').Page} page
 */
export async function watchTraffic(page) {
  const traffic = { scripts: 0, all: 0, requests: 0 };
  const scripts = new Set();
  const devTools = await page.context().newCDPSession(page);
  devTools.on('Network.responseReceived', ({ requestId, type, response }) => {
    if (type === 'Script') scripts.add(requestId);
    if (response.url.startsWith('http') && !response.fromDiskCache) traffic.requests++;
  });
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    traffic.all += encodedDataLength / 1000;
    if (scripts.has(requestId)) traffic.scripts += encodedDataLength / 1000;
  });
  await devTools.send('Network.enable');
  return traffic;
}
