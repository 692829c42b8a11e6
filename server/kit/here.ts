/**
 * A placeholder for this server's own address in the data. Responses contain the address that the client used instead,
 * so that pictures load on a phone as well as in a browser on this machine.
 */
export const HERE = 'http://here.invalid';

export const toCaller = (text: string, origin: string) => text.replaceAll(HERE, origin);
export const fromCaller = (text: string, origin: string) => text.replaceAll(origin, HERE);
