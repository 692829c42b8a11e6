import { useState } from 'react';
import { toastShort } from '@/common/dialog';
import { tooLongWith } from '@/core/utils/strings';
import { sameValue } from '@/core/utils/values';
import type { KnownStudent } from './useKnownStudent';

/**
 * For a form whose remark is added to that of a registered student, see `laidOver`: they may be too long together. `typed`
 * and `start` are the form's present and first remark.
 */
export function useRemarkLimit(typed?: string, start?: string) {
  const [stored, setStored] = useState<string>();
  // A remark that the form began with isn't added.
  const added = sameValue(typed, start) ? undefined : typed;
  return {
    /** For the field: shown until the typed remark fits. */
    error: tooLongWith(stored, added),
    /** False: a toast has said why the student can't be saved yet. */
    fits: (known?: KnownStudent) => {
      const remark = known?.stored.student.Remark;
      const problem = sameValue(remark, start) ? undefined : tooLongWith(remark, added);
      setStored(problem && remark);
      if (problem) toastShort(problem);
      return !problem;
    },
  };
}
