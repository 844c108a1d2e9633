/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeMaterial/**/*.ts', '!../../**/*.d.ts'], { eager: true });
