import type { ReactNode } from 'react';
import { Page, QKButton } from '@/common/controls';
import { Overlay, SecondTapGuard } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { useHeader, useRouteTitle } from '@/common/navigation';
import { QKI18n } from '@/core/text';

interface Props {
  /** What `useForm` gave. */
  form: { submit: () => void; saving: boolean; cancel: () => void; liesOver?: boolean };
  /** Absent: that of the route. */
  title?: string;
  /** The word on the button; "保存" when absent. False: the form has buttons of its own. */
  action?: string | false;
  /** The button stands at the foot of the page, not in the bar. */
  atFoot?: boolean;
  disabled?: boolean;
  /** For a form in several steps: the second half of a double tap doesn't press the next step's button. */
  step?: number;
  /** "取消" in place of the back arrow, as a form over its screen has it. */
  cancels?: boolean;
  /** In place of both. */
  left?: ReactNode;
  /** Further buttons of the bar, and at the foot. */
  right?: ReactNode;
  foot?: ReactNode;
  /** `FieldGroup`s, as a rule. */
  children: ReactNode;
}

/** The page of a form with its bar and its button, on a route with a bar or without one, or over its screen. */
export function FormPage({
  form,
  action = QKI18n.get('Save'),
  atFoot,
  disabled,
  step,
  right,
  children,
  ...props
}: Props) {
  const routeTitle = useRouteTitle();
  const title = props.title ?? routeTitle;
  const cancels = form.liesOver || props.cancels;
  const left = props.left ?? (cancels && <BarButton title={QKI18n.get('Cancel')} onPress={form.cancel} />);
  const page = (
    <Page
      scroll
      bar={
        <ScreenBar
          title={title}
          onBack={form.cancel}
          left={left}
          right={
            <>
              {right}
              {!!action && !atFoot && (
                <BarButton title={action} disabled={disabled || form.saving} onPress={form.submit} />
              )}
              {!!step && <SecondTapGuard key={step} />}
            </>
          }
        />
      }
      foot={
        action && atFoot ? (
          <QKButton caption={action} disable={disabled} loading={form.saving} onPress={form.submit} />
        ) : (
          props.foot
        )
      }
    >
      {children}
    </Page>
  );
  if (!form.liesOver) return <InPlaceOfRouteBar>{page}</InPlaceOfRouteBar>;
  return (
    <Overlay from="full" label={title} onClose={form.cancel}>
      {page}
    </Overlay>
  );
}

function InPlaceOfRouteBar({ children }: { children: ReactNode }) {
  useHeader({ shown: false });
  return children;
}
