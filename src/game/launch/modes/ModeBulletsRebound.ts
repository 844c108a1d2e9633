/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/{duels,ModeBulletsRebound}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
