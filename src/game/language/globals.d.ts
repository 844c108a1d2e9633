/** Global names that the language module provides. */
declare var mokw: import('./LanguageFun').LanguageTable;
declare var sc: string;
declare var tc: string;
declare var initlang: (tableName: string) => void;
declare var formatStr: (format?: unknown, ...values: unknown[]) => string;
