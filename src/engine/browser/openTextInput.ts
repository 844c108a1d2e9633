import { director } from '../core/director';
import type { TextFieldOptions } from '../core/platform';
import { getCssFont } from '../screen/TextRenderer';

/**
 * Places a real input field over the canvas, so that pasting, input methods and phone keyboards work. The returned
 * function removes the field.
 */
export function openTextInput(canvas: HTMLCanvasElement, edit: TextFieldOptions): () => void {
  const { value, box, alignment, style, maxLength, onChange, onEnd } = edit;
  const page = canvas.getBoundingClientRect();
  const scale = page.width / director.windowSize.width;
  const field = document.createElement('input');
  field.value = value;
  if (maxLength > 0) field.maxLength = maxLength;
  Object.assign(field.style, {
    position: 'fixed',
    boxSizing: 'border-box',
    margin: '0',
    padding: '0',
    border: '0',
    outline: 'none',
    background: 'transparent',
    textAlign: alignment,
    // Measured from the middle of the page, because the canvas stays there when the player rotates the phone, or when the
    // phone's keyboard shrinks the page.
    left: `calc(50% + ${box.x * scale - page.width / 2}px)`,
    top: `calc(50% + ${page.height / 2 - (box.y + box.height) * scale}px)`,
    width: `${box.width * scale}px`,
    height: `${box.height * scale}px`,
    font: getCssFont(style, scale),
    color: style.color?.toHex() ?? '#ffffff',
  });
  field.addEventListener('input', () => onChange(field.value));
  field.addEventListener('keydown', (event) => {
    if (event.key === 'Enter' && !event.isComposing) field.blur();
  });
  let isOpen = true;
  const end = () => {
    if (!isOpen) return;
    isOpen = false;
    field.remove();
    onEnd(field.value);
  };
  // If "blur" removed the field, "focusout" wouldn't reach the page, which then fits the game to the window.
  field.addEventListener('focusout', end);
  document.body.append(field);
  field.focus();
  return end;
}
