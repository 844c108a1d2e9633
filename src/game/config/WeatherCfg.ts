import { TConfig } from './TConfig';

/** Weather of a fight. */
export interface WeatherRow {
  id: number;
  weather: string;
  desc: string;
  icon: string;
  /** Both below `img/map/`. */
  mask?: string;
  scene: string;
  buff: number[];
  skill?: number[];
  /** Below `bones/weather/`. */
  sfx?: string;
  particle?: string;
}

export class WeatherCfgReader extends TConfig<WeatherRow> {
  constructor() {
    super('Weather');
  }
}
