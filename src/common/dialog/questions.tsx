import { QKI18n } from '@/core/text';
import { ask } from './ask';
import { ActionSheetPanel, AlertPanel } from './panels';
import { hideToast } from './Toast';

export interface DialogButton {
  text: string;
  /** 'cancel': the back key does the same. 'destructive': deletes, or can't be undone. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** The button that the back key presses: the one that cancels, or the only one. */
const cancelOf = (buttons: readonly DialogButton[]) => {
  const cancel = buttons.findIndex(({ style }) => style === 'cancel');
  if (cancel >= 0) return cancel;
  return buttons.length === 1 ? 0 : undefined;
};

/**
 * Shows a message with buttons. Resolves to the index of the pressed one, after its `onPress`. Only a button or the
 * back key closes it, or a tap beside it if it is `dismissable`.
 */
export async function alert(
  title?: string,
  message?: string,
  buttons: readonly DialogButton[] = [{ text: QKI18n.get('OK') }],
  { dismissable = false } = {},
): Promise<number> {
  const cancel = cancelOf(buttons);
  // A toast would cover the dialog.
  hideToast();
  const answered = await ask<number>(
    (answer) => <AlertPanel title={title} message={message} buttons={buttons} onAnswer={answer} />,
    {
      from: 'center',
      level: 'dialog',
      label: [title, message].filter(Boolean).join('\n'),
      tapOutside: dismissable,
      backCloses: cancel !== undefined,
    },
  );
  const pressed = answered ?? cancel ?? -1;
  buttons[pressed]?.onPress?.();
  return pressed;
}

export interface Confirmation {
  title?: string;
  message?: string;
  /** The texts of the two buttons; "取消" and "确定" by default. */
  buttons?: readonly [no: string, yes: string];
  /** Confirming deletes something. */
  destructive?: boolean;
  dismissable?: boolean;
}

/** Asks before something is done: `if (await confirm({ title: '是否删除此班级?' })) ...` */
export async function confirm({ title, message, buttons, destructive, dismissable }: Confirmation): Promise<boolean> {
  const [no, yes] = buttons ?? [QKI18n.get('Cancel'), QKI18n.get('OK')];
  const pressed = await alert(
    title,
    message,
    [
      { text: no, style: 'cancel' },
      { text: yes, style: destructive ? 'destructive' : 'default' },
    ],
    { dismissable },
  );
  return pressed === 1;
}

export interface ActionSheetOptions {
  title?: string;
  message?: string;
  options: readonly string[];
  /** By default the last one. */
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  /** A tap beside the sheet cancels. True by default. */
  dismissable?: boolean;
}

/** A menu at the bottom of the screen. Resolves to the index of the chosen option, or to that of the cancel option. */
export async function actionSheet({ dismissable = true, ...sheet }: ActionSheetOptions): Promise<number> {
  const cancel = sheet.cancelButtonIndex ?? sheet.options.length - 1;
  const answered = await ask<number>(
    (answer) => <ActionSheetPanel {...sheet} cancelButtonIndex={cancel} onAnswer={answer} />,
    { level: 'dialog', label: sheet.title || sheet.message || '请选择', tapOutside: dismissable },
  );
  return answered ?? cancel;
}
