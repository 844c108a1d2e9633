/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeDragonWar/**/*.ts', '!../../**/*.d.ts'], { eager: true });
