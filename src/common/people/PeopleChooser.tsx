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
  /** The text of the button that confirms; by default "保存". */
  done?: string;
  disabled?: boolean;
  onDone: () => void;
  /** Called for "取消" and the back key. */
  onClose: () => void;
  /** It is a screen whose route has no header, not an overlay. */
  isScreen?: boolean;
  children: ReactNode;
}

/** A full page for choosing something, usually an overlay. It is open as long as it is mounted. */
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
  /** The people who are chosen at first. */
  chosen: Chosen[];
  /** Called with the chosen people, which may be none. */
  onDone: (chosen: Chosen[]) => void;
}

/** Lets the user choose staff, in sections. */
export function PeopleChooser({ staff, chosen: first, onDone, ...page }: Props) {
  const [chosen, setChosen] = useState(first);
  return (
    <ChooserPage {...page} onDone={() => onDone(chosen)}>
      <PeopleSections selectAll staff={staff} chosen={chosen} onChange={setChosen} />
    </ChooserPage>
  );
}
