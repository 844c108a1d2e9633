/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeTideDefend/**/*.ts', '!../../**/*.d.ts'], { eager: true });
