import { QKI18n } from '@/core/text';
import { ask } from './ask';
import { ActionSheetPanel, AlertPanel } from './panels';
import { hideToast } from './Toast';

export interface DialogButton {
  text: string;
  /** 'cancel': also what the back key answers. 'destructive': deletes or can't be undone. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** Which button the back key stands for: the one that cancels, or the only one. */
const cancelOf = (buttons: readonly DialogButton[]) => {
  const cancel = buttons.findIndex(({ style }) => style === 'cancel');
  if (cancel >= 0) return cancel;
  return buttons.length === 1 ? 0 : undefined;
};

/**
 * A message with buttons; gives the index of the one pressed, after its `onPress`. Only buttons and the back key close
 * it, unless it is `dismissable`: then a tap beside it does too.
 */
export async function alert(
  title?: string,
  message?: string,
  buttons: readonly DialogButton[] = [{ text: QKI18n.get('OK') }],
  { dismissable = false } = {},
): Promise<number> {
  const cancel = cancelOf(buttons);
  // What was said last would cover the question.
  hideToast();
  const answered = await ask<number>(
    (answer) => <AlertPanel title={title} message={message} buttons={buttons} onAnswer={answer} />,
    {
      from: 'center',
      level: 'dialog',
      label: title || message,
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
  /** The two texts, the refusal first; "取消" and "确定" when absent. */
  buttons?: readonly [no: string, yes: string];
  /** The second button deletes something. */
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
  /** The last one when absent. */
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
  /** A tap beside the sheet cancels; true when absent. */
  dismissable?: boolean;
}

/** A choice at the foot of the screen; gives the index of the option, that of the cancel option when it is dismissed. */
export async function actionSheet({ dismissable = true, ...sheet }: ActionSheetOptions): Promise<number> {
  const cancel = sheet.cancelButtonIndex ?? sheet.options.length - 1;
  const answered = await ask<number>(
    (answer) => <ActionSheetPanel {...sheet} cancelButtonIndex={cancel} onAnswer={answer} />,
    { level: 'dialog', label: sheet.title, tapOutside: dismissable },
  );
  return answered ?? cancel;
}
