import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ELSEWHERE = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'];

/** The browser for the journeys: the one in CHROMIUM, or the first that is installed. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, ...ELSEWHERE].find((file) => file && existsSync(file));
}

/**
 * Installs a browser and Chinese fonts with the system's package manager if possible; otherwise prints what to install.
 */
export function bringBrowser() {
  if (findBrowser()) return;
  const apt = (...args) =>
    execFileSync('apt-get', ['-qq', ...args], {
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      stdio: ['ignore', 'ignore', 'pipe'],
    });
  try {
    if (process.getuid?.() !== 0) throw new Error('Only root can install it from here.');
    console.log('Installing Chromium …');
    apt('update');
    apt('install', '-y', 'chromium', 'fonts-noto-cjk');
  } catch (error) {
    console.error(`The journeys need Chromium (Debian: apt-get install chromium fonts-noto-cjk).\n${error.message}`);
    process.exit(1);
  }
}
