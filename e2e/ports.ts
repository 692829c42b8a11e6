import { availableParallelism } from 'node:os';

/** The exported app's back end. JOURNEY_PORT changes all ports, to allow a second run at the same time. */
const BUILT_PORT = Number(process.env.JOURNEY_PORT) || 8795;
export const APP_PORT = BUILT_PORT + 1;

/** Journeys run in parallel. Each worker has a back end of its own, so that they don't see each other's changes. */
export const WORKERS = Math.min(4, Math.ceil(availableParallelism() / 2));
export const serverPort = (worker: number) => BUILT_PORT + 2 + worker;
export const SERVER_PORT = serverPort(Number(process.env.TEST_PARALLEL_INDEX ?? 0));
/** Redirects a worker's browser to its own back end. */
export const HOST_RULE = `--host-resolver-rules=MAP localhost:${BUILT_PORT} localhost:${SERVER_PORT}`;
