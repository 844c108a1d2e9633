/** A test scene. The benchmark measures how long it takes to move and draw its objects. */
export interface BenchmarkScene {
  move(frame: number): void;
  draw(): void;
}
