import { Align, type Node, RichText } from '#engine';

/** So that it can be read on every ground, and on dragons. */
const OUTLINE = '<outline color=#2b1a40 width=4>';

/** Writes what a buff does on the picture that stands for it. */
export function describeBuff(picture: Node, text = '', look: { y?: number; fontSize?: number } = {}): void {
  const { y = 0, fontSize = 36 } = look;
  const message = picture.getORaddChildByName('msg').setActive(true).getORaddComponent(RichText);
  message.node.setAttribute({ y, opacity: 255 });
  message.setAttribute({
    fontSize,
    lineHeight: fontSize + 2,
    maxWidth: 236,
    horizontalAlign: Align.CENTER,
    text,
  });
  message.string = OUTLINE + message.string;
}
