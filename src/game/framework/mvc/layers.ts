/** The layers of the screen, from bottom to top. */
export enum eUILayer {
  Scene = 1,
  Main = 2,
  Panel = 3,
  Popup = 4,
  SubPopup = 5,
  Tips = 6,
  Guide = 7,
  Loading = 8,
  /** Marks the end of the list. Not a layer. */
  Max = 9,
}

/** Of all views in the same queue, only the latest is displayed. */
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
