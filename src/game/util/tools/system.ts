import { host } from '#engine';

export const GetShaderScale = (): number => (host.flags.native ? 10 : 1);
