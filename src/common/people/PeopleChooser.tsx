import { type ReactNode, useState } from 'react';
import { QKI18n } from '@/core/text';
import { Page } from '../controls';
import { Overlay } from '../dialog';
import { BarButton, ScreenBar } from '../header';
import type { Chosen } from './chosen';
import { PeopleSections } from './PeopleSections';
import type { Staff } from './useColleagues';

interface PageProps {
  title: string;
  /** The button that hands the choice over; "保存" when absent. */
  done?: string;
  disabled?: boolean;
  onDone: () => void;
  /** "取消" and the back key. */
  onClose: () => void;
  /** It is the screen of a route without a bar, and lies over nothing. */
  isScreen?: boolean;
  children: ReactNode;
}

/** The page over the screen in which something is chosen. It is open as long as it is drawn. */
export function ChooserPage({
  title,
  done = QKI18n.get('Save'),
  disabled,
  onDone,
  onClose,
  isScreen,
  children,
}: PageProps) {
  const page = (
    <Page white>
      <ScreenBar
        title={title}
        left={<BarButton title={QKI18n.get('Cancel')} onPress={onClose} />}
        right={<BarButton title={done} disabled={disabled} onPress={onDone} />}
      />
      {children}
    </Page>
  );
  if (isScreen) return page;
  return (
    <Overlay from="full" label={title || done} onClose={onClose}>
      {page}
    </Overlay>
  );
}

interface Props extends Pick<PageProps, 'title' | 'done' | 'onClose'> {
  staff?: Staff;
  /** Who is chosen at first. */
  chosen: Chosen[];
  /** Gets who is chosen, be it nobody. */
  onDone: (chosen: Chosen[]) => void;
}

/** Chooses from the staff, in sections. */
export function PeopleChooser({ staff, chosen: first, onDone, ...page }: Props) {
  const [chosen, setChosen] = useState(first);
  return (
    <ChooserPage {...page} onDone={() => onDone(chosen)}>
      <PeopleSections selectAll staff={staff} chosen={chosen} onChange={setChosen} />
    </ChooserPage>
  );
}
