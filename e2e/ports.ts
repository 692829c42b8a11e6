// Beside those of `npm start`, so that both can run at once. JOURNEY_PORT moves them for a second run at the same time.
export const SERVER_PORT = Number(process.env.JOURNEY_PORT) || 8795;
export const APP_PORT = SERVER_PORT + 1;
