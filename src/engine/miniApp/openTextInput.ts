import type { TextFieldOptions } from '../core/platform';
import { miniAppApi } from './api';

/** Maximum length of a text if the game sets no limit. Mini-app platforms always require one. */
const DEFAULT_MAX_TEXT_LENGTH = 140;

type EditOptions = Pick<TextFieldOptions, 'value' | 'maxLength' | 'onChange' | 'onEnd'>;

/**
 * Lets the player edit a text with the platform's keyboard, which has its own input field above it. The game's text
 * field is updated at the same time.
 */
export function openTextInput({ value, maxLength, onChange, onEnd }: EditOptions): () => void {
  let text = value;
  let isOpen = true;
  const onInput = (event: { value: string }) => {
    text = event.value;
    onChange(text);
  };
  const close = () => {
    if (!isOpen) return;
    isOpen = false;
    miniAppApi.offKeyboardInput(onInput);
    miniAppApi.offKeyboardComplete(onComplete);
    miniAppApi.hideKeyboard({});
    onEnd(text);
  };
  /** The final text may differ from the last input, because some platforms replace forbidden words. */
  const onComplete = (event?: { value: string }) => {
    text = event?.value ?? text;
    close();
  };
  miniAppApi.onKeyboardInput(onInput);
  miniAppApi.onKeyboardComplete(onComplete);
  miniAppApi.showKeyboard({
    defaultValue: value,
    maxLength: maxLength > 0 ? maxLength : DEFAULT_MAX_TEXT_LENGTH,
    multiple: false,
    confirmHold: false,
    confirmType: 'done',
    fail: close,
  });
  return close;
}
