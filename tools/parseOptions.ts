import { type ParseArgsConfig, parseArgs } from 'node:util';

/** Parses the options of an `npm` command. If they are wrong, prints the reason and ends the process. */
export function parseOptions<Config extends ParseArgsConfig>(config: Config) {
  try {
    // Without `--`, npm takes the options for its own, and the command would run without them.
    const isSeparatorMissing = Object.keys(config.options ?? {}).some(
      (name) => `npm_config_${name}` in process.env,
    );
    if (isSeparatorMissing)
      throw new Error("Write -- before the options. In PowerShell, it needs quotes: '--'");
    return parseArgs(config);
  } catch (error) {
    console.error((error as Error).message);
    process.exit(1);
  }
}
