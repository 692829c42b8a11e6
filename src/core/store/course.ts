import type { Wire } from '../types';
import { slice } from './slice';

const initial: Wire = {};

export const course = slice(initial, {});
