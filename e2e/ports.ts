import { availableParallelism } from 'node:os';

/** Where the exported app looks for its back end. JOURNEY_PORT moves all ports, for a second run at the same time. */
const BUILT_PORT = Number(process.env.JOURNEY_PORT) || 8795;
export const APP_PORT = BUILT_PORT + 1;

/** Journeys run side by side. Each worker has a back end of its own, so that none finds what another one changed. */
export const WORKERS = Math.min(4, Math.ceil(availableParallelism() / 2));
export const serverPort = (worker: number) => BUILT_PORT + 2 + worker;
export const SERVER_PORT = serverPort(Number(process.env.TEST_PARALLEL_INDEX ?? 0));
/** Leads a worker's browser to its own back end. */
export const HOST_RULE = `--host-resolver-rules=MAP localhost:${BUILT_PORT} localhost:${SERVER_PORT}`;
