import sparticuz from '@sparticuz/chromium';
import { type Browser, chromium } from 'playwright-core';

/** Starts the Chromium that comes with the packages; where it can't run (macOS, Windows), an installed Chrome. */
export async function launchBrowser(flags: string[] = []): Promise<Browser> {
  if (process.platform !== 'linux') return chromium.launch({ channel: 'chrome', args: flags });
  // The package's own flags put all pages into one process, where they wait for each other.
  return chromium.launch({
    executablePath: await sparticuz.executablePath(),
    args: ['--disable-gpu', ...flags],
  });
}

// Called by itself, this unpacks the browser once, so that walks which start side by side find it whole.
if (require.main === module) launchBrowser().then((browser) => browser.close());
