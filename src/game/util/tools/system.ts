import { host } from '#engine';

export const GetShaderScale = (): number => (host.environment.native ? 10 : 1);
