import { Align, type Node, RichText } from '#engine';

/** An outline that makes the text readable on any background, including dragons. */
const TEXT_OUTLINE_TAG = '<outline color=#2b1a40 width=4>';

/** Writes a buff's description on its image. */
export function showBuffDescription(
  image: Node,
  text = '',
  style: { y?: number; fontSize?: number } = {},
): void {
  const { y = 0, fontSize = 36 } = style;
  const message = image.getORaddChildByName('msg').setActive(true).getORaddComponent(RichText);
  message.node.setAttribute({ y, opacity: 255 });
  message.setAttribute({
    fontSize,
    lineHeight: fontSize + 2,
    maxWidth: 236,
    horizontalAlign: Align.CENTER,
    text,
  });
  message.string = TEXT_OUTLINE_TAG + message.string;
}
