/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeThrowingKnife/**/*.ts', '!../../**/*.d.ts'], { eager: true });
