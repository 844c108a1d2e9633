export { PuzzleWorld as Mgr } from './PuzzleWorld';
