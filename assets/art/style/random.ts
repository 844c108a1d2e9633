/** Creates a generator of random numbers from 0 to 1. The same seed produces the same numbers in every build. */
export function createRandomGenerator(seed: number): () => number {
  let state = (seed * 2654435761) >>> 0;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}
