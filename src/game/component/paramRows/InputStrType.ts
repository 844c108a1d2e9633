/*
 * Keeps the latest text in `current` and hands it to the registered callback only when
 * `onCheckVaild` runs, so a text change alone reports nothing. `init` gives the edit box,
 * `current` and the text for a later reset the same value.
 */
import { component, EditBox, field, Label } from '#engine';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';
import { BaseParamType } from './BaseParamType';

/** A parameter that is entered as text. No prefab uses it. */
@component('InputStrType')
export class InputStrType extends BaseParamType {
  @field(Label) typeName!: Label;
  @field(EditBox) numLabel!: EditBox;
  private current = '';
  private initialText = '';
  private change: ((text: string) => void) | null = null;

  get inputStr(): string {
    return this.numLabel.string;
  }

  /** Sets the title and the initial text. International builds allow twice as many characters. */
  init(title: string, maxLength = 20, text = ''): void {
    this.typeName.string = title;
    this.numLabel.maxLength = quorinSdk.isHWNative ? 2 * maxLength : maxLength;
    this.numLabel.string = this.current = this.initialText = text;
  }

  setChangeCall(callback: (text: string) => void): void {
    this.change = callback;
  }

  onTextChange(text: string): void {
    this.current = text;
  }

  onCheckVaild(): void {
    // Without a callback from `setChangeCall`, this does nothing.
    this.change?.(this.current);
  }

  resetOriginStr(): void {
    this.current = this.numLabel.string = this.initialText;
    // The callback also hears about a reset. `current` must be restored first, because that is the
    // value it receives.
    this.onCheckVaild();
  }

  onClickEdit(): void {}
  onClickReturn(): void {}

  override notifyVisible(visible: boolean): void {
    this.typeName.node.opacity = this.numLabel.node.opacity = visible ? 255 : 0;
  }
}
