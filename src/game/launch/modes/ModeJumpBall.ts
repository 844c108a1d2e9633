/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeJumpBall/**/*.ts', '!../../**/*.d.ts'], { eager: true });
