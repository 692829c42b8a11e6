import type { ReactNode } from 'react';
import { closeLayer, type Layer, newLayerId, putLayer } from './layers';

export interface LayerOptions extends Partial<Pick<Layer, 'from' | 'level' | 'tapOutside' | 'label'>> {
  /** False: only the drawn buttons close it, the back key doesn't. */
  backCloses?: boolean;
}

/**
 * Lays something over everything and waits for its answer; the back key and a tap beside it answer undefined:
 * `const chosen = await ask<number>((answer) => <Choices onChoose={answer} />)`.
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
