/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/{duels,ModeBulletsRebound}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
