/** What happens if a label's text doesn't fit its node. */
export enum Overflow {
  /** The node is resized to fit the text. */
  NONE,
  /** Lines wrap at the node's width, and the node's height is adjusted to the text. */
  RESIZE_HEIGHT,
  /** The font size is reduced until the text fits into the node. */
  SHRINK,
}
