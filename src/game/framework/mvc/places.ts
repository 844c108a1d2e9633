/** The layers of the screen, bottom to top. */
export enum eUILayer {
  Scene = 1,
  Main = 2,
  Panel = 3,
  Popup = 4,
  SubPopup = 5,
  Tips = 6,
  Guide = 7,
  Loading = 8,
  /** The end of the list, not a layer. */
  Max = 9,
}

/** Of the views of one queue only the latest is shown. */
export enum eUIQueue {
  Scene = 1,
  Panel = 2,
  Popup = 3,
  Guide = 4,
  /** Not queued. */
  None = 5,
}

export enum eLoadState {
  Unload = 0,
  Loading = 1,
  Loaded = 2,
}
