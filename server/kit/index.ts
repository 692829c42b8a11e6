export { day, now, twoDigits, wireDate } from './dates';
export type { Handler, Operations } from './feature';
export { open } from './feature';
export { HERE } from './here';
export { guid, NO_ID, newId } from './ids';
export { bare, fail, ok, page, records, refuse } from './reply';
export { among, between, fits, groupBy, matching, withStatus } from './rows';
export { idsOf, table } from './table';
export { addressOf, storeBase64, storeFile } from './uploads';
