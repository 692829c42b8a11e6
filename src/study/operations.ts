/*
 * Defines the request that reports a drawing failure as `{ message }`.
 */
import { operation } from '@/core/operation';

export const reportDrawingFailure = operation({ path: 'DR/OperationLog', body: (message: string) => ({ message }) });
