/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeGuardingMid/**/*.ts', '!../../**/*.d.ts'], { eager: true });
