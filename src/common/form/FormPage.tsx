import type { ReactNode } from 'react';
import { Page, QKButton } from '@/common/controls';
import { Overlay, SecondTapGuard } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { useHeader, useRouteTitle } from '@/common/navigation';
import { QKI18n } from '@/core/text';

interface Props {
  /** The result of `useForm`. */
  form: { submit: () => void; saving: boolean; cancel: () => void; isOverlay?: boolean };
  /** By default the title of the route. */
  title?: string;
  /** The text of the submit button; "保存" by default. False: the form has its own buttons. */
  action?: string | false;
  /** Puts the submit button at the bottom of the page instead of into the header. */
  atFoot?: boolean;
  disabled?: boolean;
  /** The current step of a form with several. After a change, a double tap can't press the button of the next step. */
  step?: number;
  /** Shows "取消" instead of the back arrow, as in a form that is an overlay. */
  cancels?: boolean;
  /** Replaces both. */
  left?: ReactNode;
  /** More buttons for the header, and for the bottom. */
  right?: ReactNode;
  foot?: ReactNode;
  /** Usually `FieldGroup`s. */
  children: ReactNode;
}

/** The page of a form with its header and submit button: a screen, or an overlay on one. */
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
  const cancels = form.isOverlay || props.cancels;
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
  if (!form.isOverlay) return <InPlaceOfRouteBar>{page}</InPlaceOfRouteBar>;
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
