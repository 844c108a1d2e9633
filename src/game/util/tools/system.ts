import { platform } from '#engine';

export const GetShaderScale = (): number => (platform.environment.native ? 10 : 1);
