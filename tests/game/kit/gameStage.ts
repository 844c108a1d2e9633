import '#game/launch/features';

/**
 * Creates a stage (a simulated device) with the built game: its tables, clocks and layers, but without the start and
 * the login.
 */
export { tableStage as gameStage } from './tableStage';
