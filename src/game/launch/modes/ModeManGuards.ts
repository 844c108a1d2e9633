/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/{duels,ModeManGuards}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
