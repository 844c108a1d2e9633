/*
 * Takes all its behaviour from the shared quick game adapter, without overrides.
 */
import { QuickGameSdk } from './common/QuickGameSdk';

export class VivoMicroSdk extends QuickGameSdk {}
