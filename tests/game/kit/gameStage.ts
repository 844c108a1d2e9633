import '#game/launch/features';

/** The built game with its tables, clocks and layers, without start-up and login. */
export { tableStage as gameStage } from './tableStage';
