/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeJumpBall/**/*.ts', '!../../**/*.d.ts'], { eager: true });
