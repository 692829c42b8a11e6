import type { ReactNode } from 'react';
import { closeLayer, type Layer, newLayerId, putLayer } from './layers';

export interface LayerOptions extends Partial<Pick<Layer, 'from' | 'level' | 'tapOutside' | 'label'>> {
  /** False: only its own buttons close it, not the back key. */
  backCloses?: boolean;
}

/**
 * Shows something over everything, and resolves to its answer, or to undefined for the back key and a tap beside it:
 * `const chosen = await ask<number>((answer) => <Choices onChoose={answer} />)`. After a logout, it never resolves.
 */
export const ask = <Answer>(
  draw: (answer: (given?: Answer) => void) => ReactNode,
  { from = 'bottom', level = 'overlay', tapOutside = true, backCloses = true, label }: LayerOptions = {},
) =>
  new Promise<Answer | undefined>((resolve) => {
    const id = newLayerId();
    const answer = (given?: Answer) => {
      closeLayer(id);
      resolve(given);
    };
    putLayer({
      id,
      level,
      from,
      label,
      tapOutside,
      content: draw(answer),
      onBack: backCloses ? () => answer() : undefined,
    });
  });
