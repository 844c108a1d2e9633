/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/{duels,ModeManGuards}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
