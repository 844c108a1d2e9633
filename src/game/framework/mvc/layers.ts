/** Layers of the screen, from bottom to top. */
export enum eUILayer {
  Scene = 1,
  Main = 2,
  Panel = 3,
  Popup = 4,
  SubPopup = 5,
  Tips = 6,
  Guide = 7,
  Loading = 8,
  /** Not a layer. Marks the end of the list. */
  Max = 9,
}

/** Queues of views. Only the latest view of each queue is displayed. */
export enum eUIQueue {
  Scene = 1,
  Panel = 2,
  Popup = 3,
  Guide = 4,
  /** For views that don't belong to a queue. */
  None = 5,
}

export enum eLoadState {
  Unload = 0,
  Loading = 1,
  Loaded = 2,
}
