// Beside those of `npm start`, so that both can run at once.
export const SERVER_PORT = 8795;
export const APP_PORT = 8796;
