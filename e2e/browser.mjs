import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ELSEWHERE = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'];

/** The browser for journeys: CHROMIUM names it, else the first one that this machine has. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  return [process.env.CHROMIUM, ...onPath, ...ELSEWHERE].find((file) => file && existsSync(file));
}

/** Lets the system's package manager bring a browser and Chinese letters where it can; says what to install otherwise. */
export function bringBrowser() {
  if (findBrowser()) return;
  const isRoot = process.getuid?.() === 0;
  try {
    if (!isRoot) throw new Error('not root');
    execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
    execFileSync('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk'], { stdio: 'ignore' });
  } catch {
    console.error('The journeys need Chromium: install it (Debian: apt-get install chromium fonts-noto-cjk).');
    process.exit(1);
  }
}
