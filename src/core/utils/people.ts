/*
 * Holds the id of the headquarters and tells its staff (3) and principals (5) by `user_type`.
 */
import { sameValue } from './values';

/** The organisation that is the headquarters. */
export const HEADQUARTERS = '00000000-0000-0000-0000-000000000001';

type Person = { user_type?: number | string } | null;

export const isHeadquartersStaff = (person?: Person) => sameValue(person?.user_type, 3);
export const isPrincipal = (person?: Person) => sameValue(person?.user_type, 5);
