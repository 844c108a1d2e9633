import { Align, type Node, RichText } from '#engine';

/** Writes what a buff does on the picture that stands for it. */
export function describeBuff(picture: Node, text = '', look: { y?: number; fontSize?: number } = {}): void {
  const { y = 0, fontSize = 36 } = look;
  const message = picture.getORaddChildByName('msg').getORaddComponent(RichText);
  message.node.y = y;
  message.setAttribute({
    fontSize,
    lineHeight: fontSize + 2,
    maxWidth: 180,
    horizontalAlign: Align.CENTER,
    text,
  });
}
