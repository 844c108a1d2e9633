import { Camera } from '../core/camera';
import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { platform } from '../core/platform';
import { Rect } from '../core/rect';
import { component, field } from '../core/registry';
import type { GameTouchEvent } from '../core/touchEvent';
import { getCssFontFamily, getDefaultLineHeight } from '../text/fonts';
import { Label } from '../text/Label';
import { Align } from '../text/TextTexture';
import { fieldWithRefresh } from './fieldWithRefresh';

const CSS_ALIGNMENTS = { [Align.LEFT]: 'left', [Align.CENTER]: 'center', [Align.RIGHT]: 'right' } as const;

/**
 * A text field. While the player is typing, the platform's own input field covers the node. The node emits
 * "text-changed" and "editing-did-ended" with the edit box as the argument.
 */
@component('EditBox')
export class EditBox extends Component {
  @fieldWithRefresh(String) string = '';
  @fieldWithRefresh(String) placeholder = '';
  /** Maximum number of characters, or 0 if there is no limit. */
  @field(Number) maxLength = 0;
  @field(Label) textLabel: Label | null = null;
  @field(Label) placeholderLabel: Label | null = null;
  /** Each handler receives the new text, the edit box and its `customEventData`. */
  @field([EventHandler]) textChangeEvents: EventHandler[] = [];
  /** Each handler receives the edit box and its `customEventData`. */
  @field([EventHandler]) editingEndEvents: EventHandler[] = [];

  /** Whether the player is typing. A tap outside the field first ends the typing. */
  isEditing = false;
  private endEditing = () => {};

  override onLoad(): void {
    this.refresh();
  }

  override onEnable(): void {
    this.node.on('touchend', this.startEditing, this);
  }

  override onDisable(): void {
    this.node.off('touchend', this.startEditing, this);
    this.endEditing();
  }

  refresh(): void {
    const { textLabel, placeholderLabel, string, isEditing } = this;
    if (textLabel) {
      textLabel.string = string;
      textLabel.node.active = string !== '' && !isEditing;
    }
    if (placeholderLabel) {
      if (this.placeholder) placeholderLabel.string = this.placeholder;
      placeholderLabel.node.active = string === '' && !isEditing;
    }
  }

  private startEditing(event: GameTouchEvent): void {
    event.stopPropagation();
    if (this.isEditing) return;
    this.isEditing = true;
    this.refresh();
    const { textLabel } = this;
    const fontSize = textLabel?.fontSize ?? 30;
    this.endEditing = platform.openTextInput({
      value: this.string,
      maxLength: this.maxLength,
      box: this.getScreenBounds(),
      alignment: CSS_ALIGNMENTS[textLabel?.horizontalAlign ?? Align.LEFT],
      style: {
        fontSize,
        lineHeight: getDefaultLineHeight(fontSize),
        fontFamily: getCssFontFamily(textLabel?.fontFamily ?? ''),
        bold: textLabel?.bold ?? false,
        color: textLabel?.node.color,
      },
      onChange: (text) => this.setText(text),
      onEnd: (text) => {
        this.isEditing = false;
        this.setText(text);
        this.refresh();
        this.notify('editing-did-ended', this.editingEndEvents, this);
      },
    });
  }

  private setText(text: string): void {
    if (text === this.string || !this.isValid) return;
    this.string = text;
    this.notify('text-changed', this.textChangeEvents, text, this);
  }

  private notify(event: string, handlers: EventHandler[], ...args: unknown[]): void {
    if (!this.isValid) return;
    this.node.emit(event, this);
    EventHandler.invokeAll(handlers, ...args);
  }

  private getScreenBounds(): Rect {
    const { node } = this;
    const box = node.getWorldBounds();
    const camera = Camera.findCameraShowing(node);
    if (!camera) return box;
    const corner = camera.toScreen(box);
    return new Rect(corner.x, corner.y, box.width * camera.zoomRatio, box.height * camera.zoomRatio);
  }
}
