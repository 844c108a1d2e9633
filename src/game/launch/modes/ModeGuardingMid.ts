/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeGuardingMid/**/*.ts', '!../../**/*.d.ts'], { eager: true });
