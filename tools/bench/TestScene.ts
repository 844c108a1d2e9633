/** A test scene. The benchmark measures how long it takes to move and draw its objects. */
export interface TestScene {
  move(frame: number): void;
  draw(): void;
}
