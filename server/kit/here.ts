/**
 * Stands for this server's own address inside the data. Replies carry the address that the caller used instead, so that
 * pictures load from a phone as well as from a browser on this machine.
 */
export const HERE = 'http://here.invalid';

export const toCaller = (text: string, origin: string) => text.replaceAll(HERE, origin);
export const fromCaller = (text: string, origin: string) => text.replaceAll(origin, HERE);
