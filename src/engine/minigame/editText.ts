import type { TextEdit } from '../core/host';
import { mini } from './api';

/** What hosts take when the game sets no limit. */
const LONGEST = 140;

type Edit = Pick<TextEdit, 'value' | 'maxLength' | 'changed' | 'ended'>;

/** By the host's keyboard, which has a field of its own above it; the game's field follows. */
export function editText({ value, maxLength, changed, ended }: Edit): () => void {
  let text = value;
  let isOpen = true;
  const input = (event: { value: string }) => {
    text = event.value;
    changed(text);
  };
  const close = () => {
    if (!isOpen) return;
    isOpen = false;
    mini.offKeyboardInput(input);
    mini.offKeyboardComplete(complete);
    mini.hideKeyboard({});
    ended(text);
  };
  /** Hosts may have changed words that they don't allow. */
  const complete = (event?: { value: string }) => {
    text = event?.value ?? text;
    close();
  };
  mini.onKeyboardInput(input);
  mini.onKeyboardComplete(complete);
  mini.showKeyboard({
    defaultValue: value,
    maxLength: maxLength > 0 ? maxLength : LONGEST,
    multiple: false,
    confirmHold: false,
    confirmType: 'done',
    fail: close,
  });
  return close;
}
