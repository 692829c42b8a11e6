// Imported by a process, ends it soon after the one that started it, even if that was killed and couldn't say so.
import { readFileSync } from 'node:fs';

/** On Linux, npm may start scripts through `sh`, which would outlive it. So the parent of an `sh` counts, too. */
function parents() {
  try {
    const status = readFileSync(`/proc/${process.ppid}/status`, 'utf8');
    return `${process.ppid} ${status.match(/^Name:\s+sh$.*^PPid:\s+(\d+)$/ms)?.[1]}`;
  } catch {
    return String(process.ppid);
  }
}

const atStart = parents();
setInterval(() => {
  if (parents() !== atStart) process.kill(process.pid, 'SIGTERM');
}, 1000).unref();
