export { MaterialWorld as Mgr } from './MaterialWorld';
