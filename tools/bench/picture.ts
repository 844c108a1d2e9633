/** A picture that can be moved and drawn, to be timed. */
export interface Picture {
  move(frame: number): void;
  draw(): void;
}
