import { Camera } from '../core/camera';
import { Component } from '../core/component';
import { EventHandler } from '../core/eventHandler';
import { host } from '../core/host';
import { Rect } from '../core/rect';
import { component, field } from '../core/registry';
import type { TouchEvent } from '../core/touchEvent';
import { fontList, naturalLineHeight } from '../text/fonts';
import { Label } from '../text/Label';
import { Align } from '../text/TextPicture';
import { shownField } from './shownField';

const ALIGNS = { [Align.LEFT]: 'left', [Align.CENTER]: 'center', [Align.RIGHT]: 'right' } as const;

/**
 * A text that the player writes. While it is edited, the host's own input field lies over the node. Sends the node
 * events "text-changed" and "editing-did-ended" with the edit box.
 */
@component('EditBox')
export class EditBox extends Component {
  @shownField(String) string = '';
  @shownField(String) placeholder = '';
  /** 0 = as long as the player likes. */
  @field(Number) maxLength = 0;
  @field(Label) textLabel: Label | null = null;
  @field(Label) placeholderLabel: Label | null = null;
  /** Each handler gets the new text, the edit box and its own data. */
  @field([EventHandler]) textChanged: EventHandler[] = [];
  /** Each handler gets the edit box and its own data. */
  @field([EventHandler]) editingDidEnded: EventHandler[] = [];

  private isEditing = false;
  private endEditing = () => {};

  override onLoad(): void {
    this.changed();
  }

  override onEnable(): void {
    this.node.on('touchend', this.edit, this);
  }

  override onDisable(): void {
    this.node.off('touchend', this.edit, this);
    this.endEditing();
  }

  changed(): void {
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

  private edit(event: TouchEvent): void {
    event.stopPropagation();
    if (this.isEditing) return;
    this.isEditing = true;
    this.changed();
    const { textLabel } = this;
    const fontSize = textLabel?.fontSize ?? 30;
    this.endEditing = host.editText({
      value: this.string,
      maxLength: this.maxLength,
      box: this.boxOnScreen(),
      align: ALIGNS[textLabel?.horizontalAlign ?? Align.LEFT],
      style: {
        fontSize,
        lineHeight: naturalLineHeight(fontSize),
        fontFamily: fontList(textLabel?.fontFamily ?? ''),
        bold: textLabel?.bold ?? false,
        color: textLabel?.node.color,
      },
      changed: (text) => this.take(text),
      ended: (text) => {
        this.isEditing = false;
        this.take(text);
        this.changed();
        this.tell('editing-did-ended', this.editingDidEnded, this);
      },
    });
  }

  private take(text: string): void {
    if (text === this.string || !this.isValid) return;
    this.string = text;
    this.tell('text-changed', this.textChanged, text, this);
  }

  private tell(event: string, handlers: EventHandler[], ...args: unknown[]): void {
    if (!this.isValid) return;
    this.node.emit(event, this);
    EventHandler.emitAll(handlers, ...args);
  }

  private boxOnScreen(): Rect {
    const { node } = this;
    const box = node.worldBox();
    const camera = Camera.findCamera(node);
    if (!camera) return box;
    const corner = camera.toScreen(box);
    return new Rect(corner.x, corner.y, box.width * camera.zoomRatio, box.height * camera.zoomRatio);
  }
}
