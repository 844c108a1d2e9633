/*
 * Uses the shared quick game adapter unchanged, with no additions for this platform.
 */
import { QuickGameSdk } from './common/QuickGameSdk';

export class OppoMicroSdk extends QuickGameSdk {}
