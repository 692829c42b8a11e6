import { operation } from '@/core/operation';

/** Expects one record for each period. */
export const insertSchedules = operation({
  path: 'Flow/InsertScheduleInfo',
  writes: true,
  body: (Schedule: object[]) => ({ Schedule }),
});

export const updateSchedule = operation({
  path: 'Flow/UpdateScheduleInfo',
  writes: true,
  body: (model: object) => ({ model }),
});

/** `isLater`: also deletes the later entries of its series. */
export const deleteSchedule = operation({
  path: 'Flow/DeletePublisthInfo',
  writes: true,
  body: (infoId: string | undefined, isLater: boolean) => ({ infoId, isLater }),
});
